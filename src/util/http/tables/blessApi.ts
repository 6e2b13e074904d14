export {
  getBlessCollect,
  getBlessCollectInfo,
  getBlessCollectLog,
  getBlessInfo,
  getBlessWordRand,
} from '../blessings'
