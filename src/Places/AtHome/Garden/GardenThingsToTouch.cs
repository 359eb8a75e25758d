/*
 * Gives the garden's objects their answers to touch, after GardenSet has placed them. Single
 * pieces get a sound and particles of their own, while fence, flower beds, trees and bushes are
 * handled in loops, each kind with one sound. It then adds butterflies, makes the letter box a
 * target for yarn, and adds the sky to the home's services.
 */
using Bravonauts.InView;
using Bravonauts.Projectiles;
using Bravonauts.Sounds;

namespace Bravonauts.Places.AtHome;

/// <summary>Whatever else stands in the garden: it answers a finger with a sound and a spring.</summary>
internal static class GardenThingsToTouch
{
    public static void AddTo(Home home)
    {
        GardenSet garden = home.Garden;
        garden.LetterBox.AnswerTouch("sfx_letter_box", Particles.Hearts, new Vector3(0, 1.4f, -0.2f), swing: 14);
        garden.BirdHouse.Add<CallsNowAndThen>();
        garden.BirdHouse.AnswerTouch("sfx_birds", Particles.Sparkle, new Vector3(0, 2, -0.3f), swing: 12);
        garden.Pond.AnswerTouch("sfx_frog", Particles.Splash, new Vector3(0, 0.1f, 0));
        garden.BandRoom.AnswerTouch("sfx_Zbv_sun", Particles.Stars, new Vector3(0, 3, -1.6f));
        garden.BandRoom.AddTouchBox(new Vector3(0, 3.1f, -0.6f), new Vector3(4.4f, 1.2f, 0.2f));
        garden.Gateway.AnswerTouch("sfx_sparkle", Particles.Hearts, new Vector3(0, 2.8f, -0.6f));
        foreach (SceneObject pickets in garden.Fence)
        {
            pickets.AnswerTouch("sfx_knock");
        }

        foreach (SceneObject bed in garden.FlowerBeds)
        {
            bed.AnswerTouch("sfx_flower", Particles.Sparkle, new Vector3(0, 0.5f, 0));
        }

        foreach (SceneObject plant in garden.Trees.Concat(garden.Bushes))
        {
            plant.AnswerTouch("sfx_leaves", swing: 4);
        }

        // Only the kinds that come in numbers are marked. Single pieces such as the letter box,
        // the pond or the gateway stay out of this list.
        foreach (SceneObject one in garden.Fence.Concat(garden.FlowerBeds).Concat(garden.Trees).Concat(garden.Bushes))
        {
            // There are always others like it.
            one.Add<MayBeHidden>();
        }

        // One for each view.
        foreach ((float x, int kind) in ((float, int)[])[(-15, 0), (-5, 1), (4, 2), (11.4f, 0), (16, 1)])
        {
            SceneObject butterfly = GardenThings.Butterflies[kind].AddTo(home.Scene, new Vector3(x, 2.6f, 2.2f), 0, 1.3f);
            butterfly.AddTouchBox(default, new Vector3(0.8f));
            butterfly.Add<Butterfly>();
        }

        // This must follow the letter box's AnswerTouch above, because AddPost looks up the
        // AnswersTouch component on it.
        AddPost(garden.LetterBox);
        home.Services.AddSky();
    }

    /// <summary>Tapped, the letter box gets a ball of yarn from the nearest hero, and is as glad of it as of a touch.</summary>
    private static void AddPost(SceneObject letterBox)
    {
        // A tap fires at the slot, and the hit then calls Answer, so the box responds when the
        // yarn arrives as well as to the finger. The slot is a child of the box and moves with it.
        ComposableProjectileTarget slot = letterBox.Add<ComposableProjectileTarget>(target =>
        {
            target.optionalTargetPosition = new SceneObject("Slot", letterBox.Transform, new Vector3(0, 1.07f, -0.3f)).Transform;
            target.onHit.Call(letterBox.Get<AnswersTouch>()!, it => it.Answer());
        });
        letterBox.Add<OnTapEvent>(tap => tap.tapEvent.Call(slot, it => it.FireAtTarget()));
    }
}
