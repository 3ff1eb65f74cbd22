local states = require("common.states")

return function(_, _, legion, _, _, _, seconds, limit, _, _, _, part)
  bo_addEventListener(legion, EventType.Damage, "last_stand", function(victim)
    if not bl_isAlive(victim) or bl_getHp(victim) >= bl_getStat(victim, StatID.hp_max) * limit then return end
    bo_removeEventListener(victim, EventType.Damage, "last_stand")
    bl_showText(victim, "battle_last_stand", "#FFD070")
    states.boost(victim, StatID.atk, bl_getStatBase(victim, StatID.atk) * part, seconds, "last_stand")
  end)
end
