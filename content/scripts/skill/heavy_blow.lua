local rules = require("common.rules")

return function(_, _, legion, _, _, _, _, chance, _, _, _, strength)
  bo_addEventListener(legion, EventType.NormalAttack, "", function(attacker, target)
    if rules.areEnemies(attacker, target) and rules.happens(chance * 100) then rules.hit(attacker, target, strength) end
  end)
end
