namespace Bravonauts.Content.Animation.Animals;

/// <summary>
/// How a body on four legs stands: where its hips are (away from their place at rest), how it is turned, where its face looks,
/// and its paws. The legs bend as they must. Degrees: pitch lets the front go down, bend turns the front to its right.
/// </summary>
/// <param name="Spine">Pitch of the front against the hips.</param>
/// <param name="Nod">The face looks level whatever the body does, and down above 0.</param>
public readonly record struct Stance(
    float Up = 0,
    float Ahead = 0,
    float Side = 0,
    float Pitch = 0,
    float Turn = 0,
    float Roll = 0,
    float Spine = 0,
    float Bend = 0,
    float Nod = 0,
    float Look = 0,
    float Tilt = 0)
{
    public Step ForeLeft { get; init; }

    public Step ForeRight { get; init; }

    public Step HindLeft { get; init; }

    public Step HindRight { get; init; }
}
