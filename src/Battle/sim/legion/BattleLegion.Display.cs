/*
 * Gives the legion its appearance on screen, which follows the simulation without steering it.
 * createRenderLayer builds the army and the HUD, updateRender slides lerpPos toward the latest
 * logic position, and destroyRenderLayer removes both layers at death. Changes to hit points, fury
 * and icons pass through methods that hand them to the battle's cache while battle.needCache is
 * set and otherwise show them at once. Once the layers are null, calls to them are skipped.
 */
using System.Numerics;

namespace Banners;

/// <summary>The legion's visuals: its army, its HUD, and its interpolated position between two logic frames.</summary>
public sealed partial class BattleLegion
{
    /// <summary>
    /// posTo_ is the last logic position seen by updateRender, posFrom_ the one before, and
    /// posScale_ the progress between them from 0 to 1.
    /// </summary>
    FP.Vector2 posTo_, posFrom_;
    float posScale_;

    /// <summary>The army; null once the legion has died.</summary>
    public IBattleLegionShow? showLayer { get; private set; }

    /// <summary>The HUD; null once the legion has died.</summary>
    public IBattleHUD? hudLayer { get; private set; }

    /// <summary>
    /// For drawing only; move() works on pos_.
    /// </summary>
    public Vector3 lerpPos { get; private set; }
    /// <summary>
    /// The height replaces Y and is not added to it.
    /// </summary>
    public Vector3 topPos => lerpPos with { Y = (float)height };
    public Vector3 centerPos => lerpPos with { Y = (float)height * 0.5f }; // Nothing reads it.

    public bool isDisplayLine { get; private set; } = true;
    public bool isDisplayText { get; private set; } = true;
    public bool isDisplayTalkBubble { get; private set; } = true;

    /// <summary>
    /// A null or unknown key changes nothing.
    /// </summary>
    public void setDisplaySettings(string? key, bool value)
    {
        if (key == "DisplayLine") isDisplayLine = value;
        else if (key == "DisplayText") isDisplayText = value;
        else if (key == "DisplayTalkBubble") isDisplayTalkBubble = value;
    }

    /// <summary>The name with the colour of the side. Nothing calls it: the model is loaded by the plain name of <see cref="BattleLegionData"/>.</summary>
    public string getSoldierModelName() =>
        info.soldier_info.model + (info.soldier_info.model.Contains("NSD", StringComparison.Ordinal) || !player.isOffensive ? "_R" : "_B");

    void createRenderLayer()
    {
        // Both ends start at the current position with the progress complete, so the army does not
        // slide in from the origin on its first frame.
        posFrom_ = posTo_ = pos_;
        posScale_ = 1;
        lerpPos = pos_;
        showLayer = battle.display.createLegionShow(this);
        showLayer.startIdle();
        hudLayer = battle.display.createLegionHUD(this);
    }

    void destroyRenderLayer()
    {
        hudLayer?.destroy();
        // Set to null so that later calls through ?. do nothing and a second call here has no
        // effect.
        hudLayer = null;
        showLayer?.destroy();
        showLayer = null;
    }

    public override void updateRender(float d)
    {
        // A changed pos_ is the only sign of a new logic step, so a standing legion simply
        // finishes its last slide.
        if (posTo_ != pos_)
        {
            posFrom_ = posTo_;
            posTo_ = pos_;
            posScale_ = 0;
        }
        // d is the share of the slide to add. From x = 0 to x = 2 with d = 0.25, the legion is
        // drawn at 0.5, 1, 1.5 and 2, and the clamp holds it there.
        posScale_ = Math.Clamp(posScale_ + d, 0, 1);
        lerpPos = Vector3.Lerp(posFrom_, posTo_, posScale_);
        base.updateRender(d);
        showLayer?.update();
    }

    /// <summary>
    /// The percentages come in as arguments, so a cached hit keeps the values it was given even if
    /// hit points change afterwards.
    /// </summary>
    internal void showLayerTakeDamage(int type, string hpStr, float hpPercent, float armyHpPercent, bool isCritical)
    {
        if (battle.needCache)
        {
            battle.cacheDamage(this, type, hpStr, hpPercent, armyHpPercent, isCritical);
            return;
        }
        battle.display.hud.createText(type, hpStr, this, isCritical);
        hudLayer?.onDamage();
        refreshHpBar(hpPercent, armyHpPercent);
    }

    internal void showLayerTakeHeal(int type, string hpStr, float hpPercent, float armyHpPercent, bool isCritical)
    {
        if (battle.needCache)
        {
            battle.cacheHeal(this, type, hpStr, hpPercent, armyHpPercent, isCritical);
            return;
        }
        // Same path as damage, but without the HUD's onDamage reaction.
        battle.display.hud.createText(type, hpStr, this, isCritical);
        refreshHpBar(hpPercent, armyHpPercent);
    }

    /// <summary>
    /// The army's bar covers the whole side, so it is refreshed even when this legion's own HUD is
    /// gone.
    /// </summary>
    void refreshHpBar(float hpPercent, float armyHpPercent)
    {
        hudLayer?.updateHP(hpPercent);
        battle.display.refreshArmyHp(player.isOffensive, armyHpPercent);
    }

    internal void refreshFury(float percent)
    {
        // Caches the percentage itself, not a request to read it later.
        if (battle.needCache) battle.cacheHUDFury(this, percent);
        else hudLayer?.updateFury(percent);
    }

    internal void addIcon(string icon)
    {
        if (battle.needCache) battle.cacheAddIcon(this, icon);
        else hudLayer?.addIcon(icon);
    }

    internal void removeIcon(string icon)
    {
        if (battle.needCache) battle.cacheRemoveIcon(this, icon);
        else hudLayer?.removeIcon(icon);
    }
}
