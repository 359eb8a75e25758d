namespace Bravonauts.Places.SpaceRescue;

/// <summary>Shines where the hero is to fly: under a finger that leads him.</summary>
internal sealed class GuidingStar : Component
{
    private const float SecondsToGrow = 0.2f;
    private const float SecondsToStay = 0.2f;
    private const float SecondsBetweenSparkles = 0.15f;
    private const float DegreesPerSecond = 140;

    /// <summary>So deep it is behind him when he has got there.</summary>
    private const float Behind = 0.8f;

    [Required] public SceneObject? look;

    private float lastTimeOfLead = float.NegativeInfinity;
    private float nextSparkles;
    private float size;

    /// <summary>To be called for as long as it is to shine.</summary>
    public void LeadTo(Vector3 place)
    {
        Transform.Position = place + new Vector3(0, 0, Behind);
        lastTimeOfLead = Time.Now;
        if (Time.Now >= nextSparkles)
        {
            nextSparkles = Time.Now + SecondsBetweenSparkles;
            VisualEffects.Instance?.DoSparkles(Transform.Position, 2, 0.6f);
        }
    }

    protected override void OnUpdate()
    {
        size = Scalars.MoveToward(size, Time.Now - lastTimeOfLead < SecondsToStay ? 1 : 0, Time.Delta / SecondsToGrow);
        look!.SetActive(size > 0);
        look.Transform.LocalScale = new Vector3(size);
        look.Transform.LocalRotation = Rotations.About(Vector3.UnitZ, Time.Now * DegreesPerSecond % 360);
    }
}
