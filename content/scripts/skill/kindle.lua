local rules, states = require("common.rules"), require("common.states")

return function(_, _, legion, _, _, _, seconds, _, _, _, _, each)
  bo_addEventListener(legion, EventType.NormalAttack, "", function(attacker, target)
    if rules.areEnemies(attacker, target) then states.burn(attacker, target, each, seconds) end
  end)
end
