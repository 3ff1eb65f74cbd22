local rules = require("common.rules")

return function(_, _, legion, _, _, _, _, _, _, _, _, part)
  rules.afterHit(legion, function(attacker, _, amount)
    if bl_isAlive(attacker) then bl_takeHeal(attacker, attacker, amount * part, rules.HEAL, false) end
  end)
end
