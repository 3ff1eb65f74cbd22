-- The opening battle, which a new player only watches: two generals talk, then the camera follows the fights. Nothing here waits for a tap.
local LU_BU, GUAN_YU = 55002, 15001

-- The result with which the attacker wins. A player who skips the battle ends it without one.
local VICTORY = 1

local function act(action, ...) dlg_addAction("call", action, ...) end

local function call(general, distance, left, portrait, name, line, seconds)
  act("cam_move_to_legion", general, distance, 0.9)
  -- He faces the camera. A general of the near side would be hidden behind his own soldiers.
  local _, ahead = bo_getDir(general)
  act("cam_set_axis", 9, ahead > 0 and 180 or 0, 0, 0.9, "Fast")
  act("wait", 0.7)
  act("bl_hero_play_action", general, "attack", "false")
  act("card_show", left, portrait, name)
  act("text_show", left, line)
  act("wait", seconds)
  act("text_hide")
  act("card_hide", left)
end

local function look(x, y, distance, down, seconds)
  dlg_exec_action("cam_move_to", x, y, distance, seconds)
  dlg_exec_action("cam_set_axis", down, 0, 0, seconds, "Fast")
end

-- Shows all enemies who are left, and so the fights. It is repeated, because the end of a cutscene restores an earlier view.
local function overlook()
  local x1, y1, x2, y2 = 1000, 1000, -1000, -1000
  bp_legionsForeach(false, function(enemy)
    if not bl_isAlive(enemy) then return end
    local x, y = bo_getPos(enemy)
    if x < x1 then x1 = x end
    if x > x2 then x2 = x end
    if y < y1 then y1 = y end
    if y > y2 then y2 = y end
  end)
  if x1 > x2 then return end
  local wide, deep = (x2 - x1) * 0.85 + 80, (y2 - y1) * 1.2 + 110
  look((x1 + x2) / 2, (y1 + y2) / 2 - 12, wide > deep and wide or deep, 25, 2.5)
end

return function()
  local lu_bu, guan_yu = bp_findLegionById(false, LU_BU), bp_findLegionById(true, GUAN_YU)
  if lu_bu == 0 or guan_yu == 0 then return end
  sys_startTimer("whole", 1.25, 1, function() look(0, -12, 330, 29, 1.5) end)
  sys_startTimer("rival", 8, 1, function()
    local x, y = bo_getPos(lu_bu)
    look(x, y, 85, 19, 2)
  end)
  sys_startTimer("then", 13, 1, function() sys_startTimer("fights", 3, 100, overlook) end)
  dlg_create("call", "0.2", "0.9")
  call(lu_bu, 44, "false", "15002", "hero_name_55002", "battle_first_lu_bu", 2.8)
  call(guan_yu, 52, "true", "15001", "hero_name_15001", "battle_first_guan_yu", 2.4)
  dlg_start("call", true)

  -- No result screen follows, so the battle says itself who has won.
  sys_addEventListener(EventType.BattleResult, "call", function(result)
    if result ~= VICTORY or bl_isAlive(lu_bu) then return end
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
