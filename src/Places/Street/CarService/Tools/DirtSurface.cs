/*
 * Keeps the dirt as one fractional amount, filled by GenerateDirt and lowered by brush and water
 * down to zero. Only water reports the surface clean, once per filling.
 */
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>The dirt on a car.</summary>
internal sealed class DirtSurface : Component
{
    [Required] public Mesh? mesh;
    public int particlePoolSize = 200;
    public PrivateEvents.ObjectEvent OnSurfaceWashedClean = new();

    private float active;
    private bool surfWashedEventFired;

    public int MaxParticles => particlePoolSize;

    public float DirtLevel => (float)GetActiveParticlesCount() / particlePoolSize;

    /// <summary>
    /// Rounded up, so a last remnant of 0.2 still counts as one.
    /// </summary>
    public int GetActiveParticlesCount() => (int)MathF.Ceiling(active);

    public void GenerateDirt() => (active, surfWashedEventFired) = (particlePoolSize, false);

    public void HandleBrushDrag(Vector3 brushDragVelocity, Vector3 brushHeadPos) =>
        active = MathF.Max(0, active - brushDragVelocity.Length() * Time.Delta * 10);

    public void HandleWaterSpray(Vector3 impactPoint, int amount)
    {
        // Tested before the drop is subtracted: with 3 left and an amount of 5, this drop empties
        // it and the next one raises the event.
        if (active == 0 && !surfWashedEventFired)
        {
            surfWashedEventFired = true;
            OnSurfaceWashedClean.Raise(SceneObject);
        }

        active = MathF.Max(0, active - amount);
    }

    public void DoGlitterAnimation() { }
}
