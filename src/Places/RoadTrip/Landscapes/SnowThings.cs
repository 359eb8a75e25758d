/*
 * Builds three variants of a mountain group for the snowy horizon, each with three peaks side by
 * side and a cap of snow on every peak. RoadPieces picks one by seed for each piece.
 */
namespace Bravonauts.Places.RoadTrip;

/// <summary>White mountains with blue shadows.</summary>
internal static class SnowThings
{
    public static readonly Model[] Mountains = Model.Variants("Snowy mountain", 3, static (make, dice) =>
    {
        make.Finish = Finish.Far;
        make.CastsShadow = false;
        make.UnseenSide = Vector3.UnitZ;
        make.Detail = 0.4f;
        for (int i = 0; i < 3; i++)
        {
            // The middle peak gets 8 to 12 high, the outer ones 5.5 to 8.2; the radius follows the
            // height, so the slopes stay alike.
            float height = dice.Range(7f, 10.5f) * (i == 1 ? 1.15f : 0.78f);
            float radius = height * 0.62f;
            var foot = new Vector3((i - 1) * 5.2f, -0.2f, i == 1 ? 1.5f : 0);
            make.Belly([new(radius, 0), new(radius * 0.6f, height * 0.36f), new(radius * 0.24f, height * 0.78f), new(0, height)], foot,
                Color.FromHex("C4D6F4"), low: Color.FromHex("93A9DE"));

            // Snow lies thick on the upper half, and hangs over a little.
            make.Belly([new(radius * 0.46f, height * 0.47f), new(radius * 0.52f, height * 0.52f), new(radius * 0.27f, height * 0.8f),
                new(0, height * 1.05f)], foot, Calm.Snow, low: Color.FromHex("DCE8FC"));
        }
    });
}
