-- Life steal: heals the caster for a fraction of the damage.
local rules, skill = require("common.rules"), require("common.skill")

return function(_, _, legion, id, _, _, _, part, _, _, _, strength)
  local done = 0
  skill.active(legion, id, function(caster, target)
    done = done + rules.hit(caster, target, strength)
  end, function(caster)
    if done > 0 then bl_takeHeal(caster, caster, done * part, rules.HEAL, false) end
    done = 0
  end)
end
