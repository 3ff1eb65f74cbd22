-- Half a minute into the battle the defenders get reinforcements: one legion of each of the battle's reinforcement types.
local DELAY = 30
local kinds = { 50002, 50003, 50007, 51002, 51003, 51008, 52002, 52003, 56002, 56003 }
local lanes = { 2, 1, 3, 0, 4 }

local function arrive()
  local count = 0
  for _, id in ipairs(kinds) do
    local lane = lanes[count + 1]
    local x = bli_getCenter(lane)
    -- Behind the last row of their side.
    if bp_sendReinforcement(false, id, lane, x, 160) ~= 0 then count = count + 1 end
  end
  if count == 0 then return end
  dlg_create("reserve", "0.5", "0.25")
  dlg_addAction("reserve", "text_show", "false", "battle_scene_reserve_arrives")
  dlg_addAction("reserve", "cam_move_to", 0, 140, 125, 0.4)
  dlg_addAction("reserve", "wait", 2.6)
  dlg_addAction("reserve", "text_hide")
  dlg_start("reserve", true)
end

return function() sys_startTimer("reserve", DELAY, 1, arrive) end
