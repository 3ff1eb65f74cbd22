/*
 * Draws one pairing of the bracket as two contestant slots. init first hands each slot its
 * contestant through Show, which also clears the outcome marks and the share, so ShowOutcome and
 * ShowShare have to come after it. A tap runs from OnBtnClick through the callback stored by Show
 * to the menu.
 */
namespace Banners;

/// <summary>One pairing of the bracket.</summary>
public sealed class UI_OverInfo : UiComponent
{
    public UI_OverInfo_Side m_Left = null!, m_Right = null!;

    /// <summary>Without a pairing both slots are empty.</summary>
    public void init(RichManPKPlayerClash? rp, UI_OverEvent menu)
    {
        m_Left.Show(rp?.richPlayer1, side => menu.Open(side, rp!, rp!.richPlayer1));
        m_Right.Show(rp?.richPlayer2, side => menu.Open(side, rp!, rp!.richPlayer2));
        if (rp is null) return;
        m_Left.ShowOutcome(rp);
        m_Right.ShowOutcome(rp);

        uint bets = rp.richPlayer1.betCnt + rp.richPlayer2.betCnt;
        if (bets == 0) return;
        // The left share is cut to a whole percent and the right one gets the rest, so that they
        // add up to 100: bets of 1 and 2 give 33% and 67%.
        int left = (int)(rp.richPlayer1.betCnt / (float)bets * 100);
        m_Left.ShowShare(left);
        m_Right.ShowShare(100 - left);
    }
}

/// <summary>A contestant's place in a pairing, or the winner's.</summary>
public sealed class UI_OverInfo_Side : UiComponent
{
    public SceneObject m_Empty = null!, m_Filled = null!, m_Highlight = null!, m_Shadow = null!, m_Vote = null!;
    public UI_PlayerIcon m_Icon = null!;
    public UIText m_Name = null!, m_Share = null!;
    public UI_PowerShow m_Power = null!;

    RichManPKPlayer? player_;
    Action<UI_OverInfo_Side> tapped_ = delegate { };

    /// <summary>The place stays empty without a contestant, and for the missing opponent of a bye.</summary>
    public void Show(RichManPKPlayer? player, Action<UI_OverInfo_Side> tapped)
    {
        // Id 0 counts as no contestant, so the other methods need only test for null.
        player_ = player is { playerId: not 0 } ? player : null;
        tapped_ = tapped;
        m_Empty.IsActive = player_ is null;
        m_Filled.IsActive = player_ is not null;
        m_Highlight.IsActive = m_Shadow.IsActive = m_Vote.IsActive = m_Share.Object.IsActive = false;
        if (player_ is null) return;
        m_Icon.Show(player_.playerInfo);
        m_Name.PlainText = player_.playerInfo.name;
        m_Power.Initialize(player_.power, UI_PowerShow.DescType.None);
    }

    public void ShowOutcome(RichManPKPlayerClash clash)
    {
        if (player_ is null) return;
        // While winPlayerId is 0 neither mark shows, since player_ never has id 0. Afterwards the
        // winner is highlighted and the loser shaded.
        bool isOver = clash.winPlayerId != 0;
        m_Highlight.IsActive = clash.winPlayerId == player_.playerId;
        m_Shadow.IsActive = isOver && !m_Highlight.IsActive;
        m_Vote.IsActive = !isOver && GameMgr.inst.playerState.isBet(clash.circle, player_.playerId);
    }

    public void ShowShare(int percent) => m_Share.Write(percent + "%");

    public void OnBtnClick()
    {
        if (player_ is not null) tapped_(this);
    }
}
