using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <content>What one hears of its speed.</content>
internal sealed partial class Motorbike
{
    private const float SecondsOfEngine = 0.075f;

    /// <summary>At full speed. One has to hear the music too, and the rider.</summary>
    private const float Loudness = 0.32f;

    private static readonly Map VolumeOfSpeed = new(new Vector2(0, 10), new Vector2(0, 1));
    private static readonly Map PitchOfSpeed = new(new Vector2(0, 10), new Vector2(0.5f, 1.5f));

    private SpeedLoop engine = null!;
    private Vector3 prevBikePos;

    /// <summary>Measured, whatever moves it.</summary>
    public Vector3 Velocity { get; private set; }

    private void Measure()
    {
        if (Time.Delta > 0)
        {
            Velocity = (Transform.Position - prevBikePos) / Time.Delta;
            prevBikePos = Transform.Position;
        }
    }

    /// <summary>With somebody in the saddle it purrs also while it stands.</summary>
    private void SingEngine()
    {
        float idle = SnapPeg.AttachedObject.Exists() ? 0.5f : 0;
        float speed = Velocity.Length();
        engine.Follow(Loudness * Math.Clamp(VolumeOfSpeed.Of(speed), idle, 1), Math.Clamp(PitchOfSpeed.Of(speed), idle, 2));
    }
}
