-- Volley.
local show = require("common.show")

return {
  effects = { "arrow_light", "attacked" },
  sound = "arrows",
  isCommon = true,
  play = function(caster, targets)
    show.overlook(targets, 26, 0.3)
    for _, target in ipairs(targets) do show.volley("arrow_light", caster, target, 0.6) end
    show.wait(0.6)
    for _, target in ipairs(targets) do
      show.on("attacked", target, 0.6, "soldier")
      show.throw(target, 0.25)
    end
    show.shake(0.4)
  end,
}
