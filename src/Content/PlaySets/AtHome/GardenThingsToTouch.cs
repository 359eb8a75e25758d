using System.Numerics;
using Bravonauts.TapToys;

namespace Bravonauts.Content.PlaySets.AtHome;

/// <summary>Whatever else stands in the garden: it answers a finger with a sound and a spring.</summary>
internal static class GardenThingsToTouch
{
    public static void AddTo(Home home)
    {
        GardenSet garden = home.Garden;
        Add(garden.LetterBox, "sfx_bell", Effects.Effects.Hearts, new Vector3(0, 1.4f, -0.2f), swing: 14);
        Add(garden.BirdHouse, "sfx_squeak", Effects.Effects.Sparkle, new Vector3(0, 2, -0.3f), swing: 12);
        Add(garden.Pond, "sfx_Zbv_splash", Effects.Effects.Splash, new Vector3(0, 0.1f, 0));
        Add(garden.TreeHouse, "sfx_creak", Effects.Effects.Sparkle, new Vector3(0, 4.6f, -0.8f));
        Add(garden.Gateway, "sfx_sparkle", Effects.Effects.Hearts, new Vector3(0, 2.8f, -0.6f));
        foreach (SceneObject pickets in garden.Fence)
        {
            Add(pickets, "sfx_Zbv_brick_click_01");
        }

        foreach (SceneObject bed in garden.FlowerBeds)
        {
            Add(bed, "sfx_star", Effects.Effects.Sparkle, new Vector3(0, 0.5f, 0));
        }

        foreach (SceneObject plant in garden.Trees.Concat(garden.Bushes))
        {
            Add(plant, "sfx_Zbv_swish_small", swing: 4);
        }
    }

    private static void Add(SceneObject thing, string sound, SceneObject? effect = null, Vector3 effectPlace = default, float swing = 0)
    {
        thing.MakeTouchable();
        thing.Add<AnswersTouch>(it => (it.soundGroup, it.effect, it.effectPlace, it.swing) = (sound, effect, effectPlace, new Vector3(0, 0, swing)));
    }
}
