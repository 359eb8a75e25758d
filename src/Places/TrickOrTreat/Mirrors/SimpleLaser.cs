using Bravonauts.Puzzles;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>A part of the beam: a line with sparks at its ends.</summary>
public sealed class SimpleLaser : Component, ILaser
{
    /// <summary>Where the light comes from and where it lands, if that shows.</summary>
    public ParticleSystem? originParticles;
    public ParticleSystem? targetParticles;

    private LineRenderer lineRenderer = null!;

    public void SetPoints(Vector3 origin, Vector3 target)
    {
        lineRenderer.SetPoints(origin, target);
        originParticles?.Transform.Position = origin;
        targetParticles?.Transform.Position = target;
    }

    public void Enable()
    {
        lineRenderer.Enabled = true;
        originParticles?.Play();
        targetParticles?.Play();
    }

    public void Disable()
    {
        lineRenderer.Enabled = false;
        originParticles?.Stop();
        targetParticles?.Stop();
    }

    protected override void OnWake()
    {
        lineRenderer = Get<LineRenderer>()!;
        lineRenderer.Enabled = false;
    }
}
