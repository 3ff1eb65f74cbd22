namespace Banners;

/// <summary>The nameplates over the people of the town. Nearer ones lie over farther ones.</summary>
public sealed class RoomHUDMgr : Component
{
    public RoomHUD_2D hudTemplate_2D = null!;

    readonly Dictionary<uint, RoomHUD_2D> huds_ = [];
    readonly List<RoomHUD_2D> hudsList_ = [], shown_ = [];

    public void initialize() => hudTemplate_2D.Object.IsActive = false;

    public void login(RoomDu du)
    {
        if (huds_.ContainsKey(du.duId)) return;
        var hud = hudTemplate_2D.Copy(hudTemplate_2D.Object.Parent, isActive: false);
        hud.Object.Name = hudTemplate_2D.Name + du.duId;
        hud.initialize(du);
        huds_[du.duId] = hud;
        hudsList_.Add(hud);
    }

    public void logout(uint duId)
    {
        if (!huds_.Remove(duId, out var hud)) return;
        hudsList_.Remove(hud);
        hud.Object.Destroy();
    }

    public void syncInfo(cs_room_du_info info) => huds_.GetValueOrDefault(info.du_id).Live()?.syncInfo(info);

    public RoomHUD_2D? showArrow(uint duId)
    {
        var hud = huds_.GetValueOrDefault(duId);
        hud.Live()?.ArrowShow();
        return hud;
    }

    public void hideArrow(uint duId) => huds_.GetValueOrDefault(duId).Live()?.ArrowHide(); // Nothing calls it.

    /// <summary>The nearest other character whose nameplate shows something at this pixel.</summary>
    public RoomDu? NamedAt(Vector2 pixel) => shown_.FindLast(hud => hud != null && !hud.du.isMe && hud.Shows(pixel)).Live()?.du;

    /// <summary>Called once per frame, after the camera has moved.</summary>
    public void updateHUDs()
    {
        foreach (var hud in hudsList_) hud.showOrHide();
        orderSibling();
    }

    /// <summary>Stable sort by distance, farthest first.</summary>
    void orderSibling()
    {
        shown_.Clear();
        foreach (var hud in hudsList_)
        {
            if (!hud.Object.IsActive) continue;
            int at = shown_.Count;
            while (at > 0 && sortHUD(shown_[at - 1], hud) > 0) at--;
            shown_.Insert(at, hud);
        }
        for (int rank = 0; rank < shown_.Count; rank++)
            if (shown_[rank].Object.Parent!.Children[rank] != shown_[rank].Object) shown_[rank].Object.SiblingIndex = rank;
    }

    public static int sortHUD(RoomHUD_2D a, RoomHUD_2D b) => b.du.Object.Position.Z.CompareTo(a.du.Object.Position.Z);
}
