/*
 * Keeps the suds as one fractional amount between zero and the pool size. Brushing adds to it and
 * passes the stroke on to the car; water takes away and reports when nothing is left.
 */
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>The suds on a car.</summary>
internal sealed class SudsySurface : Component
{
    [Required] public Mesh? mesh;
    [Required] public Car? car;
    public int particlePoolSize = 200;
    public PrivateEvents.ObjectEvent OnSurfaceWashedClean = new();

    /// <summary>For every new sud.</summary>
    public DesignerEvent OnSudParticleSpawn = new();
    public DesignerEvent OnSudParticleDestroy = new();

    private float active;
    private bool surfWashedEventFired;

    public int MaxParticles => particlePoolSize;

    public float SudsLevel => (float)GetActiveParticlesCount() / particlePoolSize;

    public int GetActiveParticlesCount() => (int)active;

    public void HandleBrushDragUpdate(Vector3 brushDragVelocity, Vector3 brushHeadPos, int sudsPerMeterOfBrushStroke)
    {
        // Grows with speed times frame time, which is the length of the stroke, so the frame rate
        // hardly matters.
        active = MathF.Min(particlePoolSize, active + brushDragVelocity.Length() * Time.Delta * sudsPerMeterOfBrushStroke);
        // New suds allow the clean event to be raised again.
        surfWashedEventFired = false;
        OnSudParticleSpawn.Raise();
        car!.HandleBrushPhysicalDrag(brushDragVelocity, brushHeadPos);
    }

    public void HandleWaterSpray(Vector3 impactPoint, int amount)
    {
        // Drops a fraction that the count already ignores; otherwise 0.7 of a sud would delay the
        // clean event by one more drop.
        active = MathF.Floor(active);
        if (active == 0 && !surfWashedEventFired)
        {
            surfWashedEventFired = true;
            OnSurfaceWashedClean.Raise(SceneObject);
        }

        active = MathF.Max(0, active - amount);
    }
}
