-- Ride Down.
local show = require("common.show")

return {
  effects = { "smoke", "blade_red" },
  sound = "stones",
  isCommon = true,
  play = function(caster, targets)
    show.on("smoke", caster, 1.2, "all")
    show.overlook(targets, 24, 0.3)
    show.wait(0.3)
    for _, target in ipairs(targets) do
      show.on("blade_red", target, 0.8)
      show.on("smoke", target, 1.4, "soldier")
      show.throw(target, 0.35)
    end
    show.shake(0.8)
  end,
}
