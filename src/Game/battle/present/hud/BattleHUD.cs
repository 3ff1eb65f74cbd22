/*
 * Creates a legion's nameplate and passes the battle's calls on to it. The constructor copies one
 * of two templates, initializes the copy and registers it with the HUD manager. After that the
 * methods forward to hud, and the only change on the way is that health and fury are limited to 0
 * to 1.
 */
namespace Banners;

/// <summary>A legion's handle to its nameplate.</summary>
public sealed class BattleHUD : IBattleHUD
{
    public BattleHUD(BattleLegion legion, BattleScreen screen)
    {
        var mgr = screen.hudMgr;
        // The template depends on the attacking side, not on which player is local.
        hud = (legion.player.isOffensive ? mgr.LocalLegion : mgr.EnemyLegion).Copy(mgr.m_Legions_Image, isActive: true);
        hud.initialize(legion, screen);
        // destroyedHero takes the nameplate off this list again when the legion dies.
        mgr.herosHUD.Add(hud);
    }

    public BattleHUDLegion hud { get; }

    /// <summary>Converts a world position to screen pixels. Nothing calls it.</summary>
    public Vector3 getCanvasPos(Vector3 p) => hud.cam.WorldToScreen(p);

    public static float clamp(float f) => Math.Clamp(f, 0, 1);

    public void updateHP(float percent) => hud.updateHP(clamp(percent));
    /// <summary>
    /// The limit matters to the bar height and to the announcement in hud.updateFury, which
    /// excludes exactly 1: an input of 1.2 arrives as 1 and announces nothing.
    /// </summary>
    public void updateFury(float percent) => hud.updateFury(clamp(percent));
    public void heroHUDsetActive(bool r) => hud.SetActive(r); // Nothing calls it.
    public void setDisableActiveSkill(float t) => hud.setDisableActiveSkill(t);
    public void skillTipsEffect(string script) => hud.skillTipsEffect(script);
    public void setInterceptInfo(BattleLegion intercepted, bool isRemove) => hud.setInterceptInfo(intercepted, isRemove);
    public void setInterceptedInfo(BattleLegion intercept) => hud.setInterceptedInfo(intercept);
    public void onDamage() => hud.onDamage();
    public void showText(string key, string color) => hud.showText(key, color);
    public void showSkillName(g_hero_skill skill) => hud.showSkillName(skill);
    public void talk(TalkMoment moment) => hud.talk(moment);
    public void changeBuff(bool isAdd, BattleLegion.BattleStateID id, bool isBenefic, string? textKey) => hud.m_Buff.change(isAdd, id, isBenefic, textKey);
    public void addIcon(string name) => hud.m_Buff.addIcon(name);
    public void removeIcon(string name) => hud.m_Buff.removeIcon(name);
    public void destroy() => hud.destroyedHero();
}
