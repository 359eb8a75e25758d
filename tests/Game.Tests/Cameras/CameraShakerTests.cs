/*
 * Checks that shaking moves the camera only for a while and always ends at the place of rest.
 * Three kinds of shake are laid over each other, and a shake given as a stream is also cut short
 * by dispposing of its subscription.
 */
using System.Numerics;
using Bravonauts.Cameras;
using R3;

namespace Bravonauts.Tests.Cameras;

public sealed class CameraShakerTests : StageTest
{
    private static readonly Vector3 Rest = new(1, 2, 3);

    private readonly CameraShaker shaker;

    public CameraShakerTests()
    {
        shaker = Scene.Create("Shaker").Add<CameraShaker>();
        // A place other than the origin shows that the shaker returns to where it stood and not
        // simply to zero.
        shaker.Transform.LocalPosition = Rest;
    }

    [Fact]
    public void Shakes_on_top_of_each_other_leave_the_picture_where_it_was()
    {
        int ended = 0;
        shaker.ShakeCamera(0.5f, 0.3f, fadeOut: true, Ease.OutQuad);
        Stage.Run(0.2f);
        Assert.NotEqual(Rest, shaker.Transform.LocalPosition);

        shaker.ShakeCameraStream(0.6f, 0.5f, fadeOut: false, Ease.Unset).Subscribe(_ => ended++);
        Stage.Run(0.2f);
        shaker.ShakeCameraDirectional(1, new Vector3(0, 1, 0), fadeOut: true, Ease.Unset);
        Stage.Run(0.3f);
        // The stream is half a second old here and must not have ended. By the next check it has
        // told its end exactly once.
        Assert.Equal(0, ended);
        Stage.Run(1);

        Assert.Equal(1, ended);
        Assert.True((Rest - shaker.Transform.LocalPosition).Length() < 1e-4f);
    }

    [Fact]
    public void A_shake_that_nobody_waits_for_any_more_comes_to_rest_at_once()
    {
        IDisposable waiting = shaker.ShakeCameraStream(2, 0.5f, fadeOut: false, Ease.Unset).Subscribe();
        Stage.Run(0.3f);
        // The shake would otherwise go on, so coming to rest so soon must follow from dropping the
        // subscription.
        waiting.Dispose();
        Stage.Run(0.15f);
        Assert.True((Rest - shaker.Transform.LocalPosition).Length() < 1e-4f);
    }
}
