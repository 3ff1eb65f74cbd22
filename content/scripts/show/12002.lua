-- Bow of the South Bank: two arrows, two enemies.
local show = require("common.show")

return {
  effects = { "arrow_light", "attacked" },
  sound = "arrows",
  play = function(caster, targets)
    show.overlook(targets, 24, 0.3)
    for _, target in ipairs(targets) do
      show.fly("arrow_light", caster, target, 0.5, 50)
      show.volley("arrow_light", caster, target, 0.6)
    end
    show.wait(0.6)
    for _, target in ipairs(targets) do
      show.on("attacked", target, 0.6, "all")
      show.throw(target, 0.3)
    end
    show.shake(0.4)
  end,
}
