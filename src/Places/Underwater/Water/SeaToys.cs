/*
 * Lays out what can be poked on the sand before the reef. AddTo puts the wreck at a fixed place,
 * then spreads stones, corals, weeds, and shells with starfish over a strip that reaches 6 past
 * HalfWidth on both sides. IsFree turns down places at the wreck and at the chests it lists.
 * AnswerTouch gives each thing its sound, bubbles and swing.
 */
namespace Bravonauts.Places.Underwater;

/// <summary>Rocks, shells, corals and weeds before the reef, and a wreck: each answers a finger.</summary>
internal static class SeaToys
{
    /// <summary>
    /// Serves both to place the boat and to keep its surroundings free, so a change here moves
    /// both.
    /// </summary>
    private const float Wreck = -8.2f;

    private static readonly Model Boat = new("Wreck", make =>
    {
        make.Finish = Finish.Dull;
        make.Within(new Vector3(0, 0.35f, 0), new Vector3(4, 0, 13), () =>
        {
            make.Ball(new Vector3(2.5f, 1.15f, 0.95f), default, Bright.Toffee, low: Bright.Chocolate);
            make.Block(new Vector3(4.1f, 0.14f, 1.5f), new Vector3(0, 0.72f, 0), Bright.Honey);
            make.Rod(new Vector3(0.2f, 0.7f, 0), new Vector3(0.3f, 3.3f, 0), 0.11f, Bright.Toffee);
            make.Rod(new Vector3(-0.7f, 2.5f, -0.1f), new Vector3(1.3f, 2.6f, -0.1f), 0.07f, Bright.Toffee);
            make.Cutout([new(0, 0), new(1.5f, 0.05f), new(1.2f, -0.6f), new(1.4f, -1.2f), new(0.7f, -0.9f), new(0.05f, -1.3f)], 0.05f,
                new Vector3(-0.5f, 2.45f, -0.15f), Bright.Cream, round: 0.02f);
            for (int i = -1; i <= 1; i++)
            {
                // The outer two portholes sit 0.08 farther back, where the hull curves away. The
                // darker disc is 0.05 nearer than its ring, which would hide it otherwise.
                make.Can(0.27f, 0.12f, new Vector3(i * 0.95f, 0.22f, -0.8f + MathF.Abs(i) * 0.08f), Bright.Sun, new Vector3(-90, 0, 0), round: 0.04f);
                make.Can(0.18f, 0.12f, new Vector3(i * 0.95f, 0.22f, -0.85f + MathF.Abs(i) * 0.08f), Color.FromHex("2C5A78"),
                    new Vector3(-90, 0, 0), round: 0.02f);
            }
        });
    });

    public static void AddTo(Scene scene)
    {
        SceneObject boat = Boat.AddTo(scene, new Vector3(Wreck, 0, 2.6f));
        boat.AnswerTouch("sfx_knock", Particles.Bubbles, new Vector3(0.3f, 1.4f, -0.6f), swing: 3);
        Scatter(Plants.Stones, 22, seed: 3, "sfx_knock", height: 0.4f);
        Scatter(SeaThings.Corals, 16, seed: 8, "sfx_squeak", height: 0.9f, swing: 6);
        Scatter(SeaThings.Weeds, 16, seed: 5, "sfx_bubbles", height: 1.6f, swing: 12);
        Scatter([SeaThings.Shell, SeaThings.Starfish], 18, seed: 9, "sfx_boing_small", height: 0.3f, swing: 6);

        void Scatter(Model[] models, int count, int seed, string sound, float height, float swing = 0)
        {
            // The second number of each corner is depth. IsFree looks at X alone, so between -11.2
            // and -5.2 nothing is put at any depth, nor nearer than 1.3 to a listed chest. Its
            // three plain numbers repeat places of chests in UnderwaterScene and have to follow
            // them.
            foreach (SceneObject thing in Rows.Scatter(scene, new Vector2(-SeaLook.HalfWidth - 6, 0.8f),
                new Vector2(SeaLook.HalfWidth + 6, 3.3f), count, seed, models, IsFree))
            {
                thing.AnswerTouch(sound, Particles.Bubbles, new Vector3(0, height, 0), swing);
            }
        }
    }

    /// <summary>Neither on the wreck nor on a chest.</summary>
    private static bool IsFree(Vector2 place) =>
        MathF.Abs(place.X - Wreck) > 3 && !BlasterKit.Places.Concat([3.1f, -14.5f, 13.6f]).Any(chest => MathF.Abs(place.X - chest) < 1.3f);
}
