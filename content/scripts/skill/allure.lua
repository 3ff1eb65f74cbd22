local rules, states = require("common.rules"), require("common.states")

return function(_, _, legion, _, _, _, seconds, _, _, _, _, part)
  bo_addEventListener(legion, EventType.Damage, "", function(_, attacker)
    if bl_isAlive(attacker) then states.boost(attacker, StatID.atk, -bl_getStatBase(attacker, StatID.atk) * part, seconds, "allure") end
  end)
end
