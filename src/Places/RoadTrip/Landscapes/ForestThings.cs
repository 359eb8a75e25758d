/*
 * Builds three variants of the forest's far hill: a wide ball with nine turned trees along its
 * ridge. RoadPieces picks one of them by seed for each piece of forest road.
 */
namespace Bravonauts.Places.RoadTrip;

/// <summary>Hills with trees on them.</summary>
internal static class ForestThings
{
    public static readonly Model[] Hills = Model.Variants("Wooded hill", 3, static (make, dice) =>
    {
        make.Finish = Finish.Far;
        make.CastsShadow = false;
        make.UnseenSide = Vector3.UnitZ;
        make.Detail = 0.55f;
        float height = dice.Range(4.5f, 7);
        Color color = Color.Lerp(Color.FromHex("7DBE84"), Color.FromHex("9CCFB0"), dice.Value);
        make.Ball(new Vector3(9.5f, height, 4), default, color, low: Color.FromHex("A9D7B4"));
        for (int i = 0; i < 9; i++)
        {
            // Runs from -0.84 to 0.84, at most 0.89 with the jitter. It has to stay below 1, or
            // the root below is no number.
            float along = (i - 4) * 0.21f + dice.Range(-0.05f, 0.05f);
            float up = MathF.Sqrt(1 - along * along) * height;
            float size = dice.Range(0.7f, 1.1f);
            make.Turned([new(0, 0), new(size, 0.1f), new(size * 0.6f, size * 1.5f), new(0, size * 2.6f)],
                new Vector3(along * 9.5f, up - 0.35f, -0.4f),
                i % 3 == 0 ? Color.FromHex("5FA97C") : Color.FromHex("6FB587"), round: 0.3f, sides: 8);
        }
    });
}
