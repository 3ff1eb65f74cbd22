-- Taunt: the targets must attack the caster, who may gain defence meanwhile.
local rules, skill, states = require("common.rules"), require("common.skill"), require("common.states")

return function(_, _, legion, id, _, _, seconds, guard, _, _, _, strength)
  skill.active(legion, id, function(caster, target)
    rules.hit(caster, target, strength)
    -- A medic never attacks, and the refused taunt would still end his charm.
    local isFighter = bl_getProf(target) ~= E_g_profession.medic
    if isFighter and bl_isAlive(target) and bl_isAlive(caster) then bl_provoke(caster, target, seconds) end
  end, function(caster)
    if guard > 0 then states.change(caster, StatID.dfn, guard, seconds) end
  end)
end
