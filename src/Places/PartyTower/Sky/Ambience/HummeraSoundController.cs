using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>Lets wings be heard: louder the faster they carry somebody, higher while that gets faster.</summary>
public sealed class HummeraSoundController : Component
{
    [Required] public AudioSource? flyingAudio;
    [Required] public MonoActor? actor;
    public float maxVolume = 1;

    /// <summary>How much a change of speed is heard in the pitch.</summary>
    public float minPitch = 0.5f;

    /// <summary>Units a second gained in a second that are heard as one octave more, before <see cref="minPitch"/>.</summary>
    public float pitchFactor = 20;

    /// <summary>So many physics steps are one look at the speed.</summary>
    public int fixedUpdateFrameBatching = 5;

    protected override void OnStart()
    {
        IInfiniteFlyingComponent flight = actor!.GetActorComponent<IInfiniteFlyingComponent>()!;
        float speed = 0;
        flight.VelocityStream.Subscribe(velocity =>
        {
            speed = velocity.Length();
            flyingAudio!.Volume = flight.MaxSpeed > 0 ? speed / flight.MaxSpeed * maxVolume : 0;
        }).AddTo(this);

        int steps = Math.Max(1, fixedUpdateFrameBatching);
        float before = 0;
        Every.PhysicsStep.Index().Where(step => step % steps == steps - 1).Subscribe(_ =>
        {
            float gained = (speed - before) / (Time.PhysicsDelta * steps);
            before = speed;
            flyingAudio!.Pitch = pitchFactor == 0 ? 1 : minPitch * gained / pitchFactor + 1;
        }).AddTo(this);
    }
}
