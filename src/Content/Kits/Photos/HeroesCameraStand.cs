using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using Bravonauts.Hands;
using Bravonauts.Older;
using Bravonauts.Photos;
using Bravonauts.SceneServices;

namespace Bravonauts.Content.Kits;

/// <summary>A <see cref="CameraStand"/> whose cameras are for heroes alone, and come back by themselves from wherever they were carried.</summary>
public static class HeroesCameraStand
{
    /// <returns>What sees to each camera.</returns>
    public static List<CameraStandActivity> AddTo(Scene scene, Standing place, RideColors colors)
    {
        SceneObject desk = CameraStand.Shape(colors).AddTo(scene, place);
        desk.AnswerTouch("sfx_camera");
        scene.KeepForHeroes(Traits.Camera);
        SceneObject errands = new("Fetching cameras", desk.Transform);
        OnTapPickUpActorActivity fetching = errands.Add<OnTapPickUpActorActivity>(it =>
        {
            it.actorsToPickupSource = errands.Add<TraitBasedActorSource>(lying =>
                (lying.mustHaveTraits, lying.mustHaveAnyTraits, lying.cantHaveTraits) = ([Traits.Camera], [Traits.Idle, Traits.Served], [Traits.Pegged]));
            (it.optionalPickingUpActorFilterObject, it.stoppingDistance) = (scene.FilterFor(Traits.Hero), 0.8f);
        });
        RenderTexturePhotoDisplay album = CameraStand.AddDisplay(scene, place.At.X);
        return [.. PlaySetHandling.AddSeats(desk, spots: "Place").snapPegs.Select((peg, i) =>
        {
            SceneObject camera = Thing.Make(CameraStand.CameraModel(colors.Car(i)), Traits.Camera);
            scene.Add(camera);
            peg.peggedTrait = Traits.Served;
            return peg.SceneObject.Add<CameraStandActivity>(it =>
                (it.cameraSource, it.peg, it.puffParticle, it.photoDisplay, it.pickUpPropActivity) = (camera.Get<MonoActor>(), peg, Particles.DustPuff, album, fetching));
        })];
    }
}
