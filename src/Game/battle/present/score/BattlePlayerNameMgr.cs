namespace Banners;

/// <summary>The names of both sides, the player's own first.</summary>
public sealed class BattlePlayerNameMgr : UiComponent
{
    public UIText OffPlayerName = null!, DefPlayerName = null!;

    public void init(BattleField bf)
    {
        bool isOff = bf.info.isPlayerOff;
        (OffPlayerName.PlainText, DefPlayerName.PlainText) = (PersonBarMgr.nameOf(bf.info, isOff), PersonBarMgr.nameOf(bf.info, !isOff));
    }
}
