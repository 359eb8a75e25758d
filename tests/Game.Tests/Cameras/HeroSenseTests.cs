/*
 * Checks that the Kippo sense has put back cameras, pictures and movement by the time its stream
 * tells of the end. The subscriber looks at the state from inside the callback and then pauses the
 * camera itself. The pause must still hold afterwards, which fails if the controller resumes the
 * camera only after telling.
 */
using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Casting;
using Bravonauts.Tests.Casting;
using quillory.bulkavalorix.castingSystem;
using R3;

namespace Bravonauts.Tests.Cameras;

public sealed class HeroSenseTests : CastingTest
{
    /// <summary>Whoever hears of the end may pause the camera for what comes next.</summary>
    [Fact]
    public void All_is_as_before_when_the_end_is_told()
    {
        var camera = New<OlderCamera>();
        PlaySet.Container.Bind<IInGameCameraController>(camera);
        Camera eye = New<Camera>();
        // The sense camera starts switched off, which is also how it has to be left.
        eye.SceneObject.SetActive(false);
        SceneObject blue = PlaySet.Create("Blue");
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        KippoSenseController sense = New<KippoSenseController>(it =>
        {
            (it.kippoActor, it.kippoSenseCamera, it.maskTransform) = (kippo, eye, PlaySet.Create("Mask").Transform);
            (it.canvasGameObject, it.blueBG, it.blueImage) = (PlaySet.Create("Canvas"), blue, blue.Add<Image>());
        });
        Stage.Step();
        int answers = 0;
        sense.KippoSenseStream().Subscribe(_ =>
        {
            answers++;
            Assert.Equal((true, false, false, false), (Camera.SceneObject.ActiveSelf, eye.SceneObject.ActiveSelf, blue.ActiveSelf, camera.IsPaused));
            camera.PauseCameraMovement();
        });
        Stage.Run(1);
        // In the middle of the sense there is no answer yet, the usual camera is off and the
        // controller has paused the movement.
        Assert.Equal((0, false, true), (answers, Camera.SceneObject.ActiveSelf, camera.IsPaused));
        Stage.Run(3);
        // The subscriber was called once, and the pause now in force is its own.
        Assert.Equal((1, true), (answers, camera.IsPaused));
    }
}
