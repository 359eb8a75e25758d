/*
 * Builds a giraffe from cans, card and bottle tops as one shared model, and puts it into a scene
 * as something that answers a tap. Tins stacks the cans for both legs and neck, and Head is placed
 * in the space of the neck, so that it follows if the neck is moved or tilted. Finish is a setting
 * of the builder that stays until it is set again, so the order of the parts matters.
 */
namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>What tidy people made of last year's rubbish. It looks over the trees, and rattles.</summary>
internal static class TinGiraffe
{
    private const float CanHeight = 0.46f;

    private static readonly Color Card = Color.FromHex("E3B06E");
    private static readonly Color[] Labels = [Bright.Tangerine, Bright.Sun, Bright.Teal, Bright.Rose];

    private static readonly Model Shape = new("Tin giraffe", make =>
    {
        foreach ((float x, float z) in ((float, float)[])[(-0.68f, -0.24f), (-0.3f, 0.28f), (0.62f, -0.24f), (0.24f, 0.28f)])
        {
            // Legs on the left start with label 0 and those on the right with label 2, so the two
            // sides show different colours at the same height.
            make.Within(new Vector3(x, 0, z), default, () => Tins(make, 0.17f, 3, first: x < 0 ? 0 : 2));
        }

        make.Finish = Finish.Dull;
        make.Block(new Vector3(1.75f, 0.82f, 0.86f), new Vector3(0, 1.34f, 0), Card, new Vector3(0, 0, 4), round: 0.05f);
        make.Block(new Vector3(1.78f, 0.12f, 0.2f), new Vector3(0, 2.08f, 0), Bright.Cream, new Vector3(0, 0, 4), round: 0.02f);

        // Spots are bottle tops.
        make.Finish = Finish.Shiny;
        foreach ((float x, float y, float size) in ((float, float, float)[])[(-0.55f, 1.86f, 0.17f), (-0.1f, 1.6f, 0.2f),
            (-0.6f, 1.52f, 0.12f), (0.38f, 1.92f, 0.15f), (0.55f, 1.58f, 0.13f)])
        {
            make.Can(size, 0.06f, new Vector3(x, y, -0.42f), Bright.Chocolate, new Vector3(-90, 0, 0), 0.02f);
        }

        make.Tube([new(-0.85f, 1.95f, 0), new(-1.1f, 1.8f, 0), new(-1.14f, 1.4f, 0)], 0.05f, Bright.Chocolate);
        make.Can(0.1f, 0.26f, new Vector3(-1.14f, 1.16f, 0), Bright.Cherry, round: 0.04f);

        make.Within(new Vector3(0.66f, 2, 0), new Vector3(0, 0, -9), () =>
        {
            Tins(make, 0.21f, 6, first: 1);
            // Six cans of 0.46 put the head 2.76 up the neck. The 9 degrees here take back the
            // lean of -9 of the neck, so that the head is about level.
            make.Within(new Vector3(0, 6 * CanHeight, 0), new Vector3(0, -22, 9), () => Head(make));
        });
        make.Obstacle(new Vector3(2, 2, 1), default);
    });

    public static void AddTo(Scene scene, Vector3 place)
    {
        SceneObject giraffe = Shape.AddTo(scene, place);
        giraffe.AddTouchBox(new Vector3(0, 1.1f, 0), new Vector3(2.2f, 2.2f, 1));
        // The lower box reaches from 0 to 2.2 and this one from 2.2 to 5.6, so body and neck meet
        // without a gap.
        giraffe.AddTouchBox(new Vector3(1, 3.9f, 0), new Vector3(1.5f, 3.4f, 1));
        giraffe.AnswerTouch("sfx_kvs_pipe_wobbles", Particles.Hearts, new Vector3(1.2f, 5.6f, -0.6f), swing: 5);
    }

    private static void Head(ModelBuilder make)
    {
        // The neck was made with the shiny finish, which would otherwise still hold for the card.
        make.Finish = Finish.Dull;
        make.Block(new Vector3(0.78f, 0.56f, 0.56f), new Vector3(0.12f, -0.06f, 0), Card, round: 0.07f);
        make.Finish = Finish.Shiny;
        make.Can(0.2f, 0.3f, new Vector3(0.48f, 0.16f, 0), Bright.Silver, new Vector3(0, 0, -90), 0.04f);
        foreach (float z in (float[])[-0.15f, 0.15f])
        {
            make.Rod(new Vector3(-0.05f, 0.45f, z), new Vector3(-0.1f, 0.78f, z), 0.045f, Card);
            make.Can(0.1f, 0.1f, new Vector3(-0.1f, 0.76f, z), Bright.Cherry, round: 0.03f);
        }

        make.Block(new Vector3(0.34f, 0.2f, 0.05f), new Vector3(-0.36f, 0.3f, -0.16f), Card, new Vector3(0, 20, 24), round: 0.02f);
        Rubbish.Face(make, new Vector3(0.16f, 0.22f, -0.29f), size: 2.3f);
    }

    private static void Tins(ModelBuilder make, float radius, int count, int first)
    {
        for (int i = 0; i < count; i++)
        {
            make.Can(radius, CanHeight, new Vector3(0, i * CanHeight, 0), Bright.Silver, round: 0.03f);
            // The label is a little wider than its can, or the silver would hide it. It starts at
            // 0.17 of the height and covers 0.66, which leaves 0.17 free above as well. Colours go
            // round: a neck with first 1 begins with Sun, and its fourth can is Tangerine again.
            make.Can(radius + 0.012f, CanHeight * 0.66f, new Vector3(0, (i + 0.17f) * CanHeight, 0),
                Labels[(first + i) % Labels.Length], round: 0.02f);
        }
    }
}
