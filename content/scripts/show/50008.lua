-- Charm Water.
local show = require("common.show")

return {
  effects = { "trigrams", "blessing", "proj_yisheng" },
  sound = "heal",
  isCommon = true,
  play = function(caster, targets)
    show.ground("trigrams", caster, 1.5)
    for _, target in ipairs(targets) do show.fly("proj_yisheng", caster, target, 0.5, 30) end
    show.wait(0.25)
    show.look(targets[1], 70, 24, 0.3)
    show.wait(0.3)
    for _, target in ipairs(targets) do show.on("blessing", target, 1.3, "all") end
    show.wait(0.3)
  end,
}
