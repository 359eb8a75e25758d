namespace Bravonauts.Behaviours;

/// <summary>Off the ground and back, lower each time.</summary>
internal struct Hop
{
    private const float Gravity = 26;
    private const float SlowestHop = 0.9f;
    private const float HardestLanding = 10;

    private float speed;

    public float Height { get; private set; }

    public bool IsOn { get; private set; }

    public void Start(float landingSpeed) => (IsOn, speed) = (true, -MathF.Min(HardestLanding, landingSpeed));

    /// <summary>Answers how hard it has hit the ground, if it has.</summary>
    /// <param name="bounce">The share of its speed that each landing leaves.</param>
    public float Step(float seconds, float bounce)
    {
        if (!IsOn)
        {
            return 0;
        }

        speed -= Gravity * seconds;
        Height += speed * seconds;
        if (Height > 0)
        {
            return 0;
        }

        float impact = -speed;
        (Height, speed) = (0, impact * bounce);
        IsOn = speed > SlowestHop;
        return impact;
    }
}
