-- Archers, catapults and casters. Shots have a flight time, and miss a target that has moved away or died.
local rules, words = require("common.rules"), require("common.words")

local P = E_g_profession

local weapons = {
  [P.archer] = { effect = "proj_arrow", speed = 110, gravity = 20 },
  [P.trebuchet] = { effect = "proj_stone", speed = 70, gravity = 35, radius = 18 },
  [P.alchemist] = { effect = "proj_fangshi", speed = 80, gravity = 10 },
}

local function land(weapon, attacker, target)
  rules.strike(attacker, target)
  if not weapon.radius then return end
  -- Catapult stones deal splash damage.
  local x, y = bo_getPos(target)
  bp_radiusForeach(bl_getPlayer(target), x, y, weapon.radius, function(near)
    if near == target then return end
    words.show(words.HEAVY_BLOW, attacker)
    rules.hit(attacker, near, 0.4, rules.NORMAL)
  end)
end

return function(legion)
  local weapon = weapons[bl_getProf(legion)]
  sys_loadVFX(weapon.effect)
  if bl_getProf(legion) == P.archer then
    bo_addEventListener(legion, EventType.NormalAttackStart, "", function(archer) words.show(words.VOLLEY, archer) end)
  end
  bl_setNormalAttackDamageFunc(legion, function(attacker, target)
    local x, y = bo_getPos(attacker)
    local tx, ty = bo_getPos(target)
    if x == tx and y == ty then return land(weapon, attacker, target) end
    local height = bo_getHeight(attacker) / 2
    local shot = bdo_create(x, y, height, tx - x, ty - y, 0)
    bo_addVFX(shot, weapon.effect, 10, 0, false)
    bo_addEventListener(shot, EventType.Reach, "", function()
      land(weapon, attacker, target)
      bdo_destroy(shot)
    end)
    bdo_moveTo(shot, tx, ty, height, weapon.speed, weapon.gravity)
  end)
end
