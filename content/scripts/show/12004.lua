-- The Hanging Gourd.
local show = require("common.show")

return {
  effects = { "blessing", "beam_green", "proj_yisheng" },
  sound = "heal",
  play = function(caster, targets)
    for _, target in ipairs(targets) do show.fly("proj_yisheng", caster, target, 0.5, 30) end
    show.wait(0.2)
    show.look(targets[1], 65, 24, 0.3)
    show.wait(0.3)
    for _, target in ipairs(targets) do
      show.on("beam_green", target, 1)
      show.on("blessing", target, 1.2, "soldier")
    end
    show.wait(0.3)
  end,
}
