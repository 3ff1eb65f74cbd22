/*
 * Checks that a running scene causes no garbage per frame, with 3000 objects that each move in
 * Update and wait in a coroutine under a parent with a looping movement.
 */
namespace Banners.Engine.Tests;

public class AllocationTests : TestWorld
{
    sealed class Busy : Component
    {
        public int Frames;

        protected override void Created() => Run(Work());

        protected override void Update() => Object.LocalPosition += Vector3.UnitX;

        IEnumerator<Wait> Work()
        {
            while (true)
            {
                yield return Wait.Frame;
                Frames++;
            }
        }
    }

    [Fact]
    public void A_frame_of_thousands_of_active_objects_does_not_allocate()
    {
        var top = new SceneObject("top");
        for (int i = 0; i < 3000; i++) new SceneObject("o", top).Add<Busy>();
        top.MoveLocalTo(new(0, 9, 0), 0.5).Loop(Loop.PingPong);
        // These frames let one-time allocations happen before the measurement. Together with the
        // next 100 they give the 200 frames that each coroutine must have counted, which shows
        // that the objects really ran.
        Step(100);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Step(100);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Equal(200, top.Children[7].Get<Busy>()!.Frames);
    }
}
