local rules = require("common.rules")

return function(_, _, legion, _, _, _, _, chance, _, _, _, strength)
  bo_addEventListener(legion, EventType.Damage, "", function(victim, attacker)
    if rules.isAnswering or not bl_isAlive(victim) or not bl_isAlive(attacker) or not bl_isMelee(attacker) then return end
    if not rules.happens(chance * 100) then return end
    rules.isAnswering = true
    rules.hit(victim, attacker, strength)
    rules.isAnswering = false
  end)
end
