-- Rain of Swan Arrows.
local show = require("common.show")

return {
  effects = { "arrow_light", "attacked" },
  sound = "arrows",
  play = function(caster, targets)
    show.look(caster, 95, 20, 0.3)
    for _, target in ipairs(targets) do
      show.volley("arrow_light", caster, target, 0.55)
      show.rain("arrow_light", target, 8, 0.5)
    end
    show.wait(0.3)
    show.overlook(targets, 28, 0.25)
    show.wait(0.25)
    for _, target in ipairs(targets) do
      show.on("attacked", target, 0.6, "all")
      show.throw(target, 0.4, 0.3)
    end
    show.shake(0.5)
  end,
}
