-- Plays the cutscene of the eighteen lords' oath.
return function() dlg_playCG("CG_Oath") end
