local rules, show, skill, states = require("common.rules"), require("common.show"), require("common.skill"), require("common.states")

return function(_, _, legion, id, _, _, seconds, each, _, _, _, strength)
  skill.active(legion, id, show.FIRE, function(caster, target)
    rules.hit(caster, target, strength)
    states.burn(caster, target, each, seconds)
  end)
end
