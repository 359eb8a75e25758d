namespace Bravonauts.Places.Street;

/// <summary>A gap in the row of houses: so the cat tree stands before the sky and some calm green, not before busy fronts.</summary>
internal static class LittlePark
{
    public const float Width = 11;

    private static readonly Color Leaves = Color.FromHex("9CC79A");

    private static readonly Model Look = new("Little park", make =>
    {
        make.UnseenSide = Vector3.UnitZ;
        make.CastsShadow = false;
        make.Finish = Finish.Dull;
        make.Block(new Vector3(Width + 1.4f, 0.55f, 0.4f), default, StreetLook.Cream, round: 0.08f);
        make.Block(new Vector3(Width + 1.4f, 0.95f, 0.8f), new Vector3(0, 0.3f, 0.6f), Leaves, round: 0.3f, low: Color.FromHex("7DAE86"));
        for (int i = -2; i <= 2; i++)
        {
            make.Block(new Vector3(0.5f, 0.75f, 0.5f), new Vector3(i * Width / 4, 0, 0), StreetLook.Peach, round: 0.08f);
            make.Ball(0.3f, new Vector3(i * Width / 4, 0.95f, 0), StreetLook.Cream);
        }
    });

    public static void AddTo(Scene scene, Vector3 place) => Look.AddTo(scene, place).AnswerTouch("sfx_leaves", swing: 1);
}
