/*
 * Lays out a treasure's fragments in a circle and keeps each one's count current. The window calls
 * Init for every selection, and DoHide and DoShow around the compound effect. Each place follows
 * its own item and offers the search for rivals only at a count of zero.
 */
namespace Banners;

/// <summary>The selected treasure with its three to five fragments in a ring around it.</summary>
public sealed class UI_Rob_Treasure_Pieces : UiComponent
{
    const float Radius = 148;

    public List<UI_Rob_Treasure_Pieces_One> m_Pieces = [];
    public UIItem m_Treasure = null!;

    public void Init(ushort treasureId, List<g_item> pieces)
    {
        // The result is -1 when no fragment is missing, and then no place gets the guide's name
        // below.
        int firstMissing = pieces.FindIndex(piece => !GameMgr.inst.playerState.robState.owns(piece));
        m_Treasure.InitByHeroTreasure(treasureId);
        foreach (var (i, place) in m_Pieces.Index())
        {
            place.Object.IsActive = i < pieces.Count;
            if (i >= pieces.Count) continue;
            // Sine gives x and cosine gives y, so the ring starts at (0, 148). With four fragments
            // the second lands at (148, 0).
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / pieces.Count);
            place.Rect.AnchoredPosition = new Vector2(sin, cos) * Radius;
            place.Object.Name = i == firstMissing ? UIForceGuide.getName_RobPiece() : "p" + i;
            // The index sent to the server counts from 1, while the list counts from 0.
            place.Init(treasureId, (byte)(i + 1), pieces[i]);
        }
    }

    public void DoHide() => m_Pieces.ForEach(place => place.m_icon.Object.ScaleTo(0, 0.05));

    public void DoShow()
    {
        foreach (var icon in m_Pieces.Select(place => place.m_icon))
        {
            // DoHide left the scale at 0, so it must be restored or the fade would stay invisible.
            icon.Object.LocalScale = Vector3.One;
            icon.Color = icon.Color.WithAlpha(0);
            icon.FadeTo(1, 0.25);
        }
    }
}

/// <summary>One fragment. While the player lacks it, a tap lists the rivals who hold it.</summary>
public sealed class UI_Rob_Treasure_Pieces_One : UiComponent
{
    public Image m_icon = null!, m_Backdrop = null!;
    public SpriteSet Db_Item = null!;
    public UIText m_Count = null!;
    public SceneObject m_Get = null!;

    cs_rob_piece pieceSta = new();

    public void Init(ushort treasureId, byte index, g_item piece)
    {
        var item = GameMgr.inst.playerState.itemStates[piece.id];
        pieceSta = new() { magicWeaponId = treasureId, pieceIndex = index };
        m_icon.Show(Db_Item, piece.icon);
        m_Backdrop.Show(Db_Item, "propback_" + ColorUtil.GetColorName(piece.rarity));
        // Places are reused for other treasures, so the previous item must stop updating this
        // count.
        UnfollowAll();
        Follow(item, i => ref i.eventUpdate, RefreshItemCount);
        RefreshItemCount(item);
    }

    void RefreshItemCount(ItemState item)
    {
        m_Count.Number = item.count;
        m_Get.IsActive = Object.Get<Button>()!.IsInteractable = item.count == 0;
    }

    public void OnButtonClick()
    {
        // Init replaces pieceSta when another treasure is selected. The local keeps the tapped
        // fragment for the answer that arrives later.
        var piece = pieceSta;
        UI_Rob_Rivals.Fetch(this, piece, list => UIWindowMgr.open("UI_Rob_Rivals", new UI_Rob_Rivals.OpenParam(list, piece)));
    }
}
