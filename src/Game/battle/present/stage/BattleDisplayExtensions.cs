/*
 * Leads from a battle or a legion to the components that display it. Everything on the battle goes
 * through shown, which is null unless the display is a BattleDisplay, and that null passes through
 * the whole chain. Callers must therefore expect null.
 */
namespace Banners;

/// <summary>Access to a battle's display components; absent in headless battles.</summary>
public static class BattleDisplayExtensions
{
    extension(BattleField bf)
    {
        public BattleDisplay? shown => bf.display as BattleDisplay;
        public BattleCamera? camera => bf.shown?.camera;
        public BattleDlgMgr? dlgMgr => bf.shown?.shows;
        public BattleHUDMgr? hudMgr => bf.shown?.screen.hudMgr;
        public BattlePanel_Top? panel_top => bf.shown?.screen.panel_top;
        public BattlePanel_Bottom? panel_bottom => bf.shown?.screen.panel_bottom;
        public BattleStarting? starting => bf.shown?.screen.starting;
        public BattleStopping? stopping => bf.shown?.screen.stopping;
        public BattleCountdown? countdown => bf.shown?.screen.countdown;
        public BattleUITipsMgr? uiTipsMgr => bf.shown?.screen.uiTipsMgr;
        // Also null when the display's audio is of another type.
        public BattleAudioMgr? audMgr => bf.shown?.audio as BattleAudioMgr;
        public MassiveRender.VFXManager? vfxMgr => bf.shown?.crowds.vfx; // Nothing reads it.
        public MassiveRender.MeshInstanceRendererMgr? meshInstanceRendererMgr => bf.shown?.crowds.meshes;
    }

    extension(BattleLegion legion)
    {
        /// <summary>The nameplate over the legion, as long as it lives.</summary>
        public BattleHUDLegion? plate => legion.hudLayer is BattleHUD { hud: { IsDestroyed: false } plate } ? plate : null;
    }
}
