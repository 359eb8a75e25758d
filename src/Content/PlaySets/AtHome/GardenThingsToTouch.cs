/*
 * Gives the garden's letter box, bird house, pond, gateway, fence, beds and plants their sounds
 * through HomeThings.AnswerTouch, some with an effect at an offset of its own. It also sets five
 * butterflies into the scene, which get a touch box and a Butterfly component instead.
 */
using System.Numerics;
using Bravonauts.Content.Sets;

namespace Bravonauts.Content.PlaySets.AtHome;

/// <summary>Whatever else stands in the garden: it answers a finger with a sound and a spring.</summary>
internal static class GardenThingsToTouch
{
    public static void AddTo(Home home)
    {
        GardenSet garden = home.Garden;
        HomeThings.AnswerTouch(garden.LetterBox, "sfx_bell", Effects.Effects.Hearts, new Vector3(0, 1.4f, -0.2f), swing: 14);
        HomeThings.AnswerTouch(garden.BirdHouse, "sfx_squeak", Effects.Effects.Sparkle, new Vector3(0, 2, -0.3f), swing: 12);
        HomeThings.AnswerTouch(garden.Pond, "sfx_Zbv_splash", Effects.Effects.Splash, new Vector3(0, 0.1f, 0));
        HomeThings.AnswerTouch(garden.Gateway, "sfx_sparkle", Effects.Effects.Hearts, new Vector3(0, 2.8f, -0.6f));
        foreach (SceneObject pickets in garden.Fence)
        {
            HomeThings.AnswerTouch(pickets, "sfx_Zbv_brick_click_01");
        }

        foreach (SceneObject bed in garden.FlowerBeds)
        {
            HomeThings.AnswerTouch(bed, "sfx_star", Effects.Effects.Sparkle, new Vector3(0, 0.5f, 0));
        }

        // Trees and bushes run through one loop, so they share the same sound and the same small
        // swing.
        foreach (SceneObject plant in garden.Trees.Concat(garden.Bushes))
        {
            HomeThings.AnswerTouch(plant, "sfx_Zbv_swish_small", swing: 4);
        }

        // One for each view.
        foreach ((float x, int kind) in ((float, int)[])[(-13, 0), (-5, 1), (4, 2), (11.4f, 0), (16, 1)])
        {
            // The kind is an index into Butterflies, which needs at least three models; kinds 0
            // and 1 come twice. The touch box below is 0.8 on each side.
            SceneObject butterfly = GardenThings.Butterflies[kind].AddTo(home.Scene, new Vector3(x, 2.6f, 2.2f), 0, 1.3f);
            butterfly.AddTouchBox(default, new Vector3(0.8f));
            butterfly.Add<Butterfly>();
        }
    }
}
