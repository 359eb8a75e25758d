namespace Bravonauts.Places.Park;

/// <summary>A bunch of balloons: the one that is set free has the colour of the one that was stolen.</summary>
public sealed class CacklorBalloon : Component
{
    [Required] public Renderer? balloonPart;

    public Renderer BalloonPart => balloonPart!;
}
