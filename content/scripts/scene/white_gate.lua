local reinforcements, talk, fate = require("scene.reinforcements"), require("common.talk"), require("common.fate")

return function()
  reinforcements()
  fate.slain(55002, "15002")
  talk(55002, "15002", { "battle_talk_white_gate_1", "battle_talk_white_gate_2", "battle_talk_white_gate_3", "battle_talk_white_gate_4" })
end
