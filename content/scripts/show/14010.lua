-- The Willing Wound.
local show = require("common.show")

return {
  effects = { "beam_red", "trigrams_blue", "roar" },
  sound = "rally",
  play = function(caster, targets)
    show.on("beam_red", caster, 1.1)
    show.wait(0.3)
    show.ground("trigrams_blue", caster, 1.5)
    show.on("roar", caster, 0.8)
    show.look(caster, 85, 30, 0.25)
    show.shake(0.6)
    show.wait(0.4)
  end,
}
