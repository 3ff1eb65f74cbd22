-- The Yellow Heaven Rises.
local show = require("common.show")

return {
  effects = { "trigrams", "beam", "grain", "quake" },
  sound = "rally",
  play = function(caster, targets)
    show.ground("trigrams", caster, 1.5)
    show.on("beam", caster, 1.1)
    show.on("grain", caster, 1.3, "soldier")
    show.look(caster, 80, 28, 0.3)
    show.wait(0.35)
    show.ground("quake", caster)
    for _, target in ipairs(targets) do show.throw(target, 0.4, 0.25) end
    show.shake(0.9)
    show.wait(0.2)
  end,
}
