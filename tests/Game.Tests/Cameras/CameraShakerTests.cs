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
        Assert.Equal(0, ended);
        Stage.Run(1);

        Assert.Equal(1, ended);
        Assert.True((Rest - shaker.Transform.LocalPosition).Length() < 1e-4f);
    }

    [Fact]
    public void The_picture_does_not_jump_when_another_shake_begins()
    {
        shaker.ShakeCamera(0.5f, 0.3f, fadeOut: false, Ease.Linear);
        Stage.Run(0.13f);
        Vector3 before = shaker.Transform.LocalPosition;
        Assert.True(Vector3.Distance(Rest, before) > 0.1f);
        shaker.ShakeCamera(0.5f, 0.01f, fadeOut: false, Ease.Linear);
        Stage.Step();
        Assert.True(Vector3.Distance(before, shaker.Transform.LocalPosition) < Vector3.Distance(Rest, before) * 0.6f);
    }

    [Fact]
    public void A_turn_that_is_cut_short_does_not_snap_back()
    {
        float most = 0;
        Quaternion before = Quaternion.Identity;
        Stage.On(FramePhase.Draw, () =>
        {
            most = MathF.Max(most, Rotations.Angle(before, shaker.Transform.LocalRotation));
            before = shaker.Transform.LocalRotation;
        });
        shaker.ShakeRotation(1, 8, vibrato: 2, randomness: 0, fadeout: false, Ease.Linear);
        Stage.Run(0.13f);
        float askew = Rotations.Angle(Quaternion.Identity, before);
        for (int i = 0; i < 3; i++)
        {
            shaker.ShakeRotation(1, 0.1f, vibrato: 2, randomness: 0, fadeout: false, Ease.Linear);
            Stage.Run(0.03f);
        }

        Assert.True(askew > 1 && most < askew * 0.5f);
        Stage.Run(1.2f);
        Assert.Equal(0, Rotations.Angle(Quaternion.Identity, shaker.Transform.LocalRotation), 0.05f);
    }

    /// <summary>The first is gentle and stays as it is. The others would throw the picture away from what is in it.</summary>
    [Theory]
    [InlineData(0.2f, 0.2f)]
    [InlineData(3, 0.62f)]
    [InlineData(30, 0.62f)]
    public void No_shake_throws_the_picture_farther_than_a_twentieth_of_its_width(float strength, float farthest)
    {
        new SceneObject("Camera", shaker.Transform).Add<Camera>();
        shaker.ShakeCamera(1, strength, fadeOut: true, Ease.Linear);
        float most = 0;
        for (int frame = 0; frame < 60; frame++)
        {
            Stage.Step();
            most = MathF.Max(most, Vector3.Distance(Rest, shaker.Transform.LocalPosition));
        }

        Assert.InRange(most, farthest * 0.7f, farthest);
    }

    [Fact]
    public void A_shake_that_nobody_waits_for_any_more_comes_to_rest_at_once()
    {
        IDisposable waiting = shaker.ShakeCameraStream(2, 0.5f, fadeOut: false, Ease.Unset).Subscribe();
        Stage.Run(0.3f);
        waiting.Dispose();
        Stage.Run(0.15f);
        Assert.True((Rest - shaker.Transform.LocalPosition).Length() < 1e-4f);
    }
}
