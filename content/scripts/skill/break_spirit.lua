local rules = require("common.rules")

return function(_, _, legion, _, _, _, _, _, _, _, _, fury)
  bo_addEventListener(legion, EventType.NormalAttack, "", function(attacker, target)
    if rules.areEnemies(attacker, target) then bl_addFury(target, -fury) end
  end)
end
