/*
 * Pictures the developer scenes, which are chosen by the Scene of the attribute instead of being
 * opened by the method. Methods whose screen comes to rest just settle, while those with a fixed
 * wait capture a moment of something that moves. The lengths of those waits are therefore part of
 * the picture.
 */
using System.Numerics;

namespace Banners.Tools;

static class DeveloperShots
{
    [Shot("dev-editor", Scene = "editor")]
    static void Editor(Playtest game) => game.Tap("Mine/SetDefault");

    [Shot("dev-verify", Scene = "verify")]
    static void Verify(Playtest game) => game.Settle();

    [Shot("dev-error-log", Scene = "error-log")]
    static void ErrorLog(Playtest game) => game.Settle();

    [Shot("dev-stored-battle", Scene = "stored-battle")]
    static void StoredBattle(Playtest game) => game.Settle();

    [Shot("dev-replay", Scene = "replay")]
    static void Replay(Playtest game) => game.Settle();

    [Shot("dev-spinners", Scene = "spinners")]
    static void Spinners(Playtest game) => game.Wait(1.5);

    [Shot("dev-delayed-switch", Scene = "delayed-switch")]
    static void DelayedSwitch(Playtest game) => game.Wait(2.5);

    [Shot("dev-gm", Scene = "gm")]
    static void Gm(Playtest game) => game.Settle();

    [Shot("dev-water", Scene = "water")]
    static void Water(Playtest game) => game.Wait(1.2);

    [Shot("dev-fly-cam", Scene = "fly-cam")]
    static void FlyCam(Playtest game) => game.Wait(2);

    [Shot("dev-particle", Scene = "particle")]
    static void Particle(Playtest game) => game.Wait(0.5);

    [Shot("dev-skill-preview", Scene = "skill-preview")]
    static void SkillPreview(Playtest game)
    {
        game.Step();
        // This taps a fixed point instead of a named object, so moving things in the scene can
        // make it miss.
        game.Robot.Tap(new Vector2(420, 230));
        game.Wait(0.7);
    }
}
