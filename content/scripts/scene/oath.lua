-- Eighteen lords and one oath.
return function() dlg_playCG("CG_Oath") end
