namespace Banners.Engine;

/// <summary>The rotation mode of a tween.</summary>
public enum RotateMode
{
    /// <summary>To the angles, each by the shortest path.</summary>
    Shortest,

    /// <summary>To the angles as given, which may take several full turns.</summary>
    Full,

    /// <summary>By the angles, about the world's axes.</summary>
    AddWorld,

    /// <summary>By the angles, about the local axes.</summary>
    AddLocal,
}

/// <summary>The tweens of scene objects.</summary>
public static class ObjectTweens
{
    extension(SceneObject o)
    {
        public Tween MoveTo(Vector3 position, double seconds) =>
            o.World.Tweens.Make(o, static o => o.Position, static (o, v) => o.Position = Only.Over(o.Position, v), position, seconds);

        /// <param name="position">Omit the axes that should not be animated: Only.Y(20).</param>
        public Tween MoveLocalTo(Vector3 position, double seconds) =>
            o.World.Tweens.Make(o, static o => o.LocalPosition, static (o, v) => o.LocalPosition = Only.Over(o.LocalPosition, v), position, seconds);

        public Tween ScaleTo(Vector3 scale, double seconds) =>
            o.World.Tweens.Make(o, static o => o.LocalScale, static (o, v) => o.LocalScale = Only.Over(o.LocalScale, v), scale, seconds);

        public Tween ScaleTo(float scale, double seconds) => o.ScaleTo(new Vector3(scale), seconds);

        /// <summary>Turns the object within its parent, by angles in degrees.</summary>
        public Tween RotateTo(Vector3 angles, double seconds, RotateMode turn = RotateMode.Shortest)
        {
            if (turn is RotateMode.Shortest or RotateMode.Full)
                return new ValueTween<SceneObject, Vector3>(o.World, o, static o => o.LocalAngles, static (o, v) => o.LocalAngles = v, Vector3.Lerp,
                    turn is RotateMode.Full ? _ => angles : start => start + ShortestRotation(start, angles), seconds);
            var first = Quaternion.Identity;
            return o.World.Tweens.Make(o, o => { first = o.LocalRotation; return Vector3.Zero; }, (o, v) =>
            {
                var by = Angles.ToRotation(v);
                o.LocalRotation = Quaternion.Normalize(turn is RotateMode.AddWorld ? by * first : first * by);
            }, angles, seconds);
        }

        /// <summary>Shakes by random offsets up to the given amounts, fading out.</summary>
        public Tween Shake(Vector3 amount, double seconds) => new ShakeTween(o, amount, seconds);

        /// <summary>Swings to and fro.</summary>
        /// <param name="spread">By how many degrees (0 to 180) a swing may miss the opposite direction.</param>
        /// <param name="isWhole">Rounds the offsets to integers.</param>
        public Tween Shake(Vector3 strength, double seconds, int swings, float spread, bool isWhole, bool fadesOut) =>
            new ShakeTween(o, strength, seconds, swings, spread, isWhole, fadesOut);
    }

    extension(EngineObject o)
    {
        /// <summary>Stops this object's or component's own tweens at their current values.</summary>
        public void StopTweens() => o.WorldOf.Tweens.Stop(o);

        /// <summary>Completes its tweens, including their callbacks.</summary>
        public void FinishTweens() => o.WorldOf.Tweens.Finish(o);
    }

    static Vector3 ShortestRotation(Vector3 from, Vector3 to) =>
        new(Angles.Between(from.X, to.X), Angles.Between(from.Y, to.Y), Angles.Between(from.Z, to.Z));
}
