namespace Bravonauts.Places.RoadTrip;

/// <summary>White mountains with blue shadows.</summary>
internal static class SnowThings
{
    public static readonly Model[] Mountains = Model.Variants("Snowy mountain", 3, static (make, dice) =>
    {
        (make.Finish, make.CastsShadow, make.UnseenSide, make.Detail) = (Finish.Far, false, Vector3.UnitZ, 0.55f);
        for (int i = 0; i < 3; i++)
        {
            float height = dice.Range(7f, 10.5f) * (i == 1 ? 1.15f : 0.78f);
            float radius = height * 0.62f;
            var foot = new Vector3((i - 1) * 5.2f, -0.2f, i == 1 ? 1.5f : 0);
            make.Turned([new(0, 0), new(radius, 0), new(radius * 0.5f, height * 0.5f), new(0.15f, height), new(0, height)], foot, Color.FromHex("B4CBEF"), round: 0.35f, sides: 7, low: Color.FromHex("CFE0F8"));
            make.Turned([new(0, 0), new(radius * 0.56f, 0), new(radius * 0.3f, height * 0.24f), new(0.18f, height * 0.53f), new(0, height * 0.53f)], foot + new Vector3(0, height * 0.49f, 0), Calm.Snow, round: 0.25f, sides: 9);
        }
    });
}
