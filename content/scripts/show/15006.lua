-- Fire at Red Cliffs.
local show = require("common.show")

return {
  effects = { "fire_arrow", "blaze", "quake_red" },
  sound = "fire",
  play = function(caster, targets)
    show.overlook(targets, 28, 0.3)
    for _, target in ipairs(targets) do show.fly("fire_arrow", caster, target, 0.6, 120) end
    show.wait(0.6)
    for _, target in ipairs(targets) do
      show.ground("quake_red", target)
      show.on("blaze", target, 1.5, "all")
      show.throw(target, 0.45, 0.4)
    end
    show.shake(1)
    show.wait(0.25)
  end,
}
