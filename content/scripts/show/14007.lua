-- A Dance to Topple Cities.
local show = require("common.show")

return {
  effects = { "blossom", "trigrams_purple" },
  sound = "charm",
  play = function(caster, targets)
    show.pose(caster, "dance")
    show.on("blossom", caster, 2)
    show.wait(0.6)
    show.overlook(targets, 26, 0.35)
    for _, target in ipairs(targets) do
      show.face(target, caster)
      show.ground("trigrams_purple", target, 1.5)
      show.on("blossom", target, 1.4, "all")
    end
    show.wait(0.6)
  end,
}
