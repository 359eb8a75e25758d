/*
 * Uses the desk, camera model and photo display of CameraStand, but gives each camera a peg and an
 * activity of its own instead of serving them. AddTo makes one seat for each place on the desk,
 * puts a camera in the scene for it and returns the activities in the order of the seats. They all
 * share one album and one errand for picking cameras up.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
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
        OnTapPickUpPropActivity fetching = errands.Add<OnTapPickUpPropActivity>(it =>
        {
            (it.trackPropTypes, it.trackPropHasTraits, it.stoppingDistance) = ([Traits.Camera], [Traits.Idle, Traits.Served], 0.8f);
            // Goes with the reservation above: civilians, villains and animals are not sent to
            // fetch a camera either.
            it.ignoreActorTraits.AddRange([Traits.Civilian, Traits.Villain, Traits.Animal]);
        });
        RenderTexturePhotoDisplay album = CameraStand.AddDisplay(scene, place.At.X);
        // Seat i gets the camera in colour i, and the list is filled here at once, so everything
        // stands in the scene when AddTo returns.
        return [.. PlaySetHandling.AddSeats(desk, spots: "Place").snapPegs.Select((peg, i) =>
        {
            SceneObject camera = Thing.Make(CameraStand.CameraModel(colors.Car(i)), Traits.Camera);
            scene.Add(camera);
            // The same trait the errand looks for in a camera, so the two have to change together.
            peg.peggedTrait = Traits.Served;
            return peg.SceneObject.Add<CameraStandActivity>(it =>
            {
                it.cameraSource = camera.Get<MonoActor>();
                it.peg = peg;
                it.puffParticle = Particles.DustPuff;
                it.photoDisplay = album;
                it.pickUpPropActivity = fetching;
            });
        })];
    }
}
