/*
 * Opens the shuttle rescue and plays its first seconds: the pet has to stay well inside the
 * picture for seven seconds of tapping, and then the hero has to enter the rescue, come near and
 * take the pet at a tap.
 */
using Bravonauts.Places.SpaceRescue;
using quillory.prototyping;

namespace Bravonauts.Places.Tests;

/// <summary>An empty sky tells no child what to do.</summary>
public sealed class FirstPictureTests : PlaceTest
{
    private static Voltan Hero => Voltan.Instance!;

    [Fact]
    public void Somebody_needs_help_from_the_first_picture_on()
    {
        Stage.Scenes.Open("Voltan_ShuttleRescue");
        Stage.Step();
        Camera camera = Here.FindAll<CameraDemo>().Single().Get<Camera>()!;
        // `Single` also fails if there are two, so the pet that is watched is surely the one that
        // is tapped and carried later.
        Petstronaut pet = Here.FindAll<Petstronaut>().Single();
        // Only the wait after each tap lets time pass, so this looks about every half second, some
        // fourteen times.
        for (float end = Time.Now + 7; Time.Now < end;)
        {
            Vector3 seen = camera.WorldToViewport(pet.Transform.Position);
            Assert.True(seen.X is > 0.1f and < 0.9f && seen.Y is > 0.2f and < 0.8f, $"It is seen at {seen} after {Time.Now} s.");
            Finger.Tap(pet.SceneObject).Wait(0.5f);
        }

        // Taps don't keep him from flying in.
        Assert.True(Happens(static () => Hero.CurrentActivity is PetRescueActivityController, within: 2));
        Assert.True(Vector3.Distance(Hero.Transform.Position, pet.Transform.Position) < 5);
        Finger.Tap(pet.SceneObject);
        Assert.True(Happens(() => Hero.HeldItem == pet.SceneObject, within: 5));
    }
}
