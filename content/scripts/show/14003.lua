-- Raid on Xiaoyao Ford.
local show = require("common.show")

return {
  effects = { "smoke", "blade_red", "cut_red" },
  sound = "blade",
  play = function(caster, targets)
    show.on("smoke", caster, 1.4, "all")
    show.wait(0.25)
    show.overlook(targets, 24, 0.25)
    show.wait(0.25)
    for _, target in ipairs(targets) do
      show.on("smoke", target, 1.4, "soldier")
      show.cut("red", target)
      show.throw(target, 0.5)
    end
    show.shake(1)
    show.wait(0.2)
  end,
}
