local skill, states = require("common.skill"), require("common.states")

return function(_, _, legion, id, _, _, seconds, part, _, _, _, fury)
  skill.active(legion, id, function(_, target)
    states.change(target, StatID.atk, part, seconds)
    bl_addFury(target, fury)
  end)
end
