local rules = require("common.rules")

-- A counterattack must not trigger another counterattack.
local isAnswering = false

return function(_, _, legion, _, _, _, _, chance, _, _, _, strength)
  bo_addEventListener(legion, EventType.Damage, "", function(victim, attacker)
    if isAnswering or not bl_isAlive(victim) or not bl_isAlive(attacker) or not bl_isMelee(attacker) then return end
    if not rules.happens(chance * 100) then return end
    isAnswering = true
    rules.hit(victim, attacker, strength)
    isAnswering = false
  end)
end
