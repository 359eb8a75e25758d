using Bravonauts.Casting;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using Bravonauts.Older;

namespace Bravonauts.Content.Kits;

/// <summary>Somebody with a camera who follows the child from picture to picture. With a <see cref="CameraStand"/> a tap on him takes a photo.</summary>
public static class Reporter
{
    public static MonoActor AddTo(Scene scene, Figure figure, float x, float z, Color camera)
    {
        MonoActor reporter = scene.AddFigure(figure, x, z);
        reporter.PutInHand(Thing.Make(CameraStand.CameraModel(camera), Traits.Camera));
        scene.Create("Reporter's legs").Add<PhotograperActivity>(it => it.photographer = reporter);
        return reporter;
    }
}
