namespace Banners;

/// <summary>The town HUD.</summary>
public sealed class UIS_Town : UIScene
{
    public UI_PlayerState ResourcesState = null!;

    /// <summary>All parts show player data, so they stay hidden without a player.</summary>
    protected override void Created()
    {
        if (GameMgr.inst.playerState is null)
        {
            foreach (var part in Object.Children) part.IsActive = false;
            return;
        }
        var bar = ResourcesState.Copy(Object, isActive: true);
        bar.Object.SiblingIndex = 1;
        bar.AddToFirst(E_g_res_type.money, true);
        bar.AddToFirst(E_g_energy_type.pve, true);
        bar.Add(E_g_res_type.diamond, false);
        bar.Add(E_g_res_type.diamond_real, true);
        bar.Show(new(-14, -12, 0));
    }
}
