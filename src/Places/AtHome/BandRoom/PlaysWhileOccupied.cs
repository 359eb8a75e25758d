using R3;

namespace Bravonauts.Places.AtHome;

/// <summary>Lets the particles beside it out as long as somebody is at a place.</summary>
public sealed class PlaysWhileOccupied : Component
{
    [Required] public MonoSnapPeg? place;

    protected override void OnStart()
    {
        ParticleSystem particles = Get<ParticleSystem>()!;
        place!.PeggedActors.Subscribe(musician =>
        {
            if (musician == null)
            {
                particles.Stop();
            }
            else
            {
                particles.Play();
            }
        }).AddTo(this);
    }
}
