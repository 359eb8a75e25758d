/*
 * Models one potted tree, shared by all places, and sets it at a given x and a fixed depth.
 * RidingPlan keeps its own numbers for the stretches of lane that a tree hides, so a wider or
 * moved tree needs those checked too.
 */
namespace Bravonauts.Places.Street;

/// <summary>In a large pot. One stands between each two corners.</summary>
internal static class LemonTree
{
    private static readonly Model Tree = new("Lemon tree", make =>
    {
        make.Turned([new(0, 0), new(0.42f, 0), new(0.55f, 0.62f), new(0.62f, 0.62f), new(0.62f, 0.78f), new(0.5f, 0.78f), new(0.46f, 0.7f),
            new(0, 0.7f)], default, StreetLook.Terracotta, round: 0.05f, low: StreetLook.Tile);
        make.Finish = Finish.Dull;
        // The soil is a little wider than the pot's opening of 0.46, so no gap shows, and its top
        // stays below the rim at 0.78.
        make.Can(0.47f, 0.04f, new Vector3(0, 0.69f, 0), Calm.Soil, round: 0.01f);
        make.Tube([new(0, 0.6f, 0), new(0.05f, 1.1f, 0), new(0, 1.7f, 0)], 0.07f, Calm.Bark);
        make.Ball(new Vector3(0.72f, 0.66f, 0.68f), new Vector3(0, 2.1f, 0), Color.FromHex("5BB063"), low: StreetLook.Forest);
        make.Ball(new Vector3(0.46f, 0.42f, 0.44f), new Vector3(0.25f, 2.55f, -0.1f), Color.FromHex("7CC06A"), low: Color.FromHex("4FA55C"));
        make.Finish = Finish.Shiny;
        // All lemons have a negative z, the side towards the child.
        foreach (Vector3 at in (ReadOnlySpan<Vector3>)[new(-0.4f, 2.2f, -0.5f), new(0.1f, 1.85f, -0.62f), new(0.45f, 2.25f, -0.48f),
            new(-0.1f, 2.45f, -0.52f), new(0.35f, 2.75f, -0.42f)])
        {
            make.Ball(new Vector3(0.1f, 0.13f, 0.1f), at, Bright.Sun);
        }

        // As high as the pot only; the crown blocks nobody.
        make.Obstacle(new Vector3(1, 0.8f, 1), default);
    });

    public static void AddTo(Scene scene, float x) =>
        Tree.AddTo(scene, new Vector3(x, 0, 1.9f)).AnswerTouch("sfx_leaves", Particles.Sparkle, new Vector3(0, 2, -0.6f), swing: 4);
}
