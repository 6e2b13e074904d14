/*
 * Pairs short Chinese texts with the functions that draw their scenes, so that a caller can pick
 * an entry and get words and picture together. The lists only hold references to the scenes:
 * nothing is drawn until somebody calls `scene` with a `Picture`, which the function then fills
 * with shapes.
 */
import type { Picture } from '../draw/picture'
import { materials } from '../drawings/materials'
import { plan } from '../drawings/plan'
import { bathroom } from '../indoors/bathroom'
import { kitchen } from '../indoors/kitchen'
import { living } from '../indoors/living'
import { stairs } from '../indoors/stairs'
import { stove } from '../indoors/stove'
import { construction } from '../outdoors/construction'
import { courtyard } from '../outdoors/courtyard'
import { facade } from '../outdoors/facade'
import { garden } from '../outdoors/garden'
import { roof } from '../outdoors/roof'
import { village } from '../outdoors/village'

/** Words with the scene that they are about. */
export interface Message {
  title: string
  line: string
  scene: (picture: Picture) => void
}

/**
 * These titles hold no space, so unlike those in `courses` they offer no place for a break. The
 * scenes facade, courtyard, stove and living serve both lists, so a change to one of them shows in
 * both.
 */
export const campaigns: readonly Message[] = [
  { title: '春季建房节', line: '图纸低至五折', scene: facade },
  { title: '小院焕新季', line: '设计师一对一出方案', scene: courtyard },
  { title: '暖冬计划', line: '火炕壁炉安心装', scene: stove },
  { title: '晒新家赢好礼', line: '发帖就有机会免单', scene: living },
  { title: '回乡盖房', line: '从一张好图纸开始', scene: village },
  { title: '建材团购', line: '瓷砖地板工厂直发', scene: materials },
]

/** A space shows where a title may be broken into two lines. */
export const courses: readonly Message[] = [
  { title: '自建房预算 怎么做', line: '共12讲', scene: construction },
  { title: '看懂农村 别墅图纸', line: '共8讲', scene: plan },
  { title: '小院景观 设计课', line: '共10讲', scene: courtyard },
  { title: '冬季采暖 避坑指南', line: '共6讲', scene: stove },
  { title: '卫生间 防水要点', line: '共5讲', scene: bathroom },
  { title: '屋顶防水 与保温', line: '共9讲', scene: roof },
  { title: '新中式 装修十讲', line: '共10讲', scene: living },
  { title: '楼梯 怎么设计', line: '共4讲', scene: stairs },
  { title: '农家厨房 布局课', line: '共7讲', scene: kitchen },
  { title: '四季 菜园手册', line: '共16讲', scene: garden },
  { title: '外立面 选材与配色', line: '共11讲', scene: facade },
]
