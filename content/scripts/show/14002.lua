-- Roar of the Ancient Brute.
local show = require("common.show")

return {
  effects = { "roar", "beam_red" },
  sound = "rally",
  play = function(caster, targets)
    for _ = 1, 3 do
      show.on("roar", caster, 0.8)
      show.shake(0.7, 0.2)
      show.wait(0.18)
    end
    show.overlook(targets, 28, 0.25)
    for _, target in ipairs(targets) do show.on("beam_red", target, 1.1) end
    show.wait(0.3)
  end,
}
