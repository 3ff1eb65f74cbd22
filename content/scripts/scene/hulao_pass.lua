-- The opening battle, which a new player only watches: two generals talk, then the camera follows the busiest part of the field. Nothing here waits
-- for a tap.
local LU_BU, GUAN_YU = 55002, 15001

local function act(action, ...) dlg_addAction("call", action, ...) end

local function call(general, distance, left, portrait, name, line, seconds)
  act("cam_move_to_legion", general, distance, 0.9)
  act("cam_set_axis", 9, 0, 0, 0.9, "Fast")
  act("wait", 0.7)
  act("bl_hero_play_action", general, "attack", "false")
  act("card_show", left, portrait, name)
  act("text_show", left, line)
  act("wait", seconds)
  act("card_hide", left)
end

local function look(x, y, distance, down, seconds)
  dlg_exec_action("cam_move_to", x, y, distance, seconds)
  dlg_exec_action("cam_set_axis", down, 0, 0, seconds, "Fast")
end

local function follow(isOffensive, id, distance, down)
  local general = bp_findLegionById(isOffensive, id)
  if general == 0 then return look(0, 10, 200, 27, 2) end
  dlg_exec_action("cam_move_to_legion", general, distance, 2)
  dlg_exec_action("cam_set_axis", down, 0, 0, 2, "Fast")
end

local views = {
  { 1, function() look(0, -12, 330, 29, 1.5) end },
  { 8, function() follow(false, LU_BU, 85, 19) end },
  { 16, function() look(40, 10, 160, 25, 3) end },
  { 24, function() follow(true, GUAN_YU, 80, 18) end },
  { 32, function() look(-40, 10, 170, 25, 3) end },
  { 42, function() look(0, 10, 230, 28, 3) end },
}

return function()
  for i, view in ipairs(views) do sys_startTimer("view" .. i, view[1], 1, view[2]) end
  local lu_bu, guan_yu = bp_findLegionById(false, LU_BU), bp_findLegionById(true, GUAN_YU)
  if lu_bu == 0 or guan_yu == 0 then return end
  dlg_create("call", "0.2", "0.6")
  call(lu_bu, 44, "false", "15002", "hero_name_55002", "battle_first_lu_bu", 2.8)
  call(guan_yu, 66, "true", "15001", "hero_name_15001", "battle_first_guan_yu", 2.4)
  act("text_hide")
  dlg_start("call", true)

  -- No result screen follows, so the battle says itself who has won.
  sys_addEventListener(EventType.BattleResult, "call", function()
    if bl_isAlive(lu_bu) then return end
    dlg_create("call", "0.2", "0.6")
    act("play_card_anim", "chetui", "15002")
    act("wait", 2)
    act("card_show", "true", "15001", "hero_name_15001")
    act("text_show", "true", "battle_first_victory")
    act("wait", 3)
    act("text_hide")
    act("card_hide", "true")
    dlg_start("call", true)
  end)
end
