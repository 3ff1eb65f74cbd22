local show, skill, states = require("common.show"), require("common.skill"), require("common.states")

return function(_, _, legion, id, _, rarity, seconds, part)
  skill.active(legion, id, show.CALL, function(_, target) states.change(target, StatID.dfn, part, seconds, rarity) end)
end
