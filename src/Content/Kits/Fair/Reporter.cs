using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using Bravonauts.Older;

namespace Bravonauts.Content.Kits;

/// <summary>
/// Somebody with a camera who follows the child from picture to picture. It clicks and flashes; with a <see cref="CameraStand"/> a tap on
/// him takes a photo.
/// </summary>
public static class Reporter
{
    public static MonoActor AddTo(Scene scene, Figure figure, float x, float z, Color camera)
    {
        MonoActor reporter = scene.AddFigure(figure, x, z);
        SceneObject made = Thing.Make(CameraStand.CameraModel(camera), Traits.Camera);
        made.AnswerTouch("sfx_camera", Particles.Stars, new Vector3(0, 0.2f, -0.3f));
        reporter.PutInHand(made);
        scene.Create("Reporter's legs").Add<PhotograperActivity>(it => it.photographer = reporter);
        return reporter;
    }
}
