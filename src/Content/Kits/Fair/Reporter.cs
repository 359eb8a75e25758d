using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using Bravonauts.Handling;
using Bravonauts.Hands;
using Bravonauts.Older;

namespace Bravonauts.Content.Kits;

/// <summary>
/// Somebody with a camera who follows the child from picture to picture, and never gives it away. With a <see cref="CameraStand"/> a tap on
/// him takes a photo.
/// </summary>
public static class Reporter
{
    private const string Click = "sfx_camera";

    public static MonoActor AddTo(Scene scene, Figure figure, float x, float z, Color camera)
    {
        MonoActor reporter = scene.AddFigure(figure, x, z);
        SceneObject made = Thing.Make(CameraStand.CameraModel(camera), Traits.Camera);
        made.Add<HeardWhenTouched>(it => it.soundGroup = Click);
        reporter.PutInHand(made);
        SceneObject errands = scene.Create("Reporter's legs");
        errands.Add<PhotograperActivity>(it => (it.photographer, it.cameraActor) = (reporter, made.Get<MonoActor>()));
        errands.Add<FetchesHisOwn>(it => (it.owner, it.thing, it.stoppingDistance) = (reporter, made.Get<MonoActor>(), 0.8f));
        reporter.SceneObject.Add<HeardWhenTouched>(it => it.soundGroup = Click);
        return reporter;
    }
}
