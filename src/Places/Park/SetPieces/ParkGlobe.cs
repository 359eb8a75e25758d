namespace Bravonauts.Places.Park;

/// <summary>A globe as high as a house, on one foot.</summary>
internal static class ParkGlobe
{
    public const float Radius = 2.7f;
    private const float Middle = 4.1f;

    public static readonly Vector3 Place = new(-14.6f, 0, 10.5f);

    private static readonly Model Look = new("Globe", static make =>
    {
        make.Turned([new(1.7f, 0), new(1.5f, 0.3f), new(0.5f, 0.55f), new(0.3f, 1.2f), new(0.42f, 1.5f)], default, Bright.Cream, round: 0.12f);
        make.Can(1.2f, 0.16f, new Vector3(0, 0.28f, 0), ParkLook.Cherry, round: 0.06f);
        make.Part("Ball", new Vector3(0, Middle, 0), static ball =>
        {
            ball.Ball(Radius, default, ParkLook.Teal);
        });
    });

    public static SceneObject AddTo(Scene scene)
    {
        SceneObject globe = Look.AddTo(scene, Place);
        globe.AddTouchBox(new Vector3(0, Middle, 0), new Vector3(2 * Radius, 2 * Radius, 1));
        globe.AnswerTouch("sfx_whoosh_big");
        return globe;
    }
}
