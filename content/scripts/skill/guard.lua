local skill, states = require("common.skill"), require("common.states")

return function(_, _, legion, id, _, rarity, seconds, part)
  skill.active(legion, id, function(_, target) states.change(target, StatID.dfn, part, seconds, rarity) end)
end
