/*
 * Draws a ball with patches of land and cloud and hangs it far behind the window, leaning a little
 * and turning. The model has a radius of one and gets its size when AddTo places it. AddTo also
 * gives it the touch box that TurnsWhenPushed listens to.
 */
namespace Bravonauts.Places.SpaceStation;

/// <summary>The planet that fills the window. A finger gives it a push.</summary>
internal static class PlanetOutside
{
    private const float Radius = 10.5f;

    private static readonly Vector3 Place = new(-0.6f, -0.6f, 44);

    private static readonly Model Look = new("Planet outside", make =>
    {
        make.Finish = Finish.Far;
        make.IsOffGround = true;
        (make.CastsShadow, make.TakesShade) = (false, false);
        make.Detail = 3;
        make.Ball(1, default, Color.FromHex("3E9CF0"));
        make.Detail = 1;
        // A fixed seed gives the same planet each time. All patches draw from these dice in turn,
        // so one more draw changes each patch after it.
        var dice = new RandomSource(12);
        Vector3[] places = [.. Sunflower.OnBall(26)];
        for (int i = 0; i < places.Length; i++)
        {
            // Of the 26 places, 0, 3, 6 and so on to 24 become clouds: 9 clouds and 17 pieces of
            // land. Clouds float at 1.02, land sinks in at 0.985.
            bool isLand = i % 3 != 0;
            Color color = isLand ? Color.Lerp(Color.FromHex("7CD66A"), Color.FromHex("F4DC8C"), dice.Value * 0.6f) : Color.White;
            AddPatch(make, places[i], dice, color, isLand ? 0.985f : 1.02f);
        }
    });

    public static SceneObject AddTo(Scene scene)
    {
        SceneObject planet = Look.AddTo(scene, Place, 0, Radius);
        // Tips the axis; the planet then turns about its own Y, so the lean stays.
        planet.Transform.LocalEulerAngles = new Vector3(0, 0, -14);
        planet.AddTouchBox(default, new Vector3(1.9f));
        planet.Add<TurnsWhenPushed>();
        return planet;
    }

    /// <summary>Some flat heaps close to each other: a country, or a cloud.</summary>
    private static void AddPatch(ModelBuilder make, Vector3 way, RandomSource dice, Color color, float height)
    {
        int count = dice.Range(2, 5);
        for (int i = 0; i < count; i++)
        {
            // Normalize brings the shaken point back to the ball's surface, and the turn below
            // lays the heap flat on it.
            Vector3 place = Vector3.Normalize(way + dice.InBall() * 0.24f);
            float size = dice.Range(0.09f, 0.2f);
            Vector3 turn = Rotations.ToEuler(Rotations.FromTo(Vector3.UnitY, place));
            make.Ball(new Vector3(size * 1.3f, 0.035f, size), place * height, color, turn);
        }
    }
}
