/*
 * Lets an object fall faster and faster until it reaches the floor, then grows, holds, fades and
 * destroys the mark left there. Dropping only calls landed; whoever sets that callback has to
 * remove the falling object and put the mark in its place.
 */
using System.Collections;
using System.Numerics;

namespace Bravonauts.Menus;

/// <summary>Falls from the sky until it hits the floor.</summary>
public sealed class Dropping : Component
{
    private const float Pull = 2;

    public float floorHeight;
    public Action<SceneObject>? landed;

    private float speed = -9.5f;

    protected override void OnUpdate()
    {
        Transform.Position += new Vector3(0, speed * Time.Delta, 0);
        speed -= Pull * Time.Delta;
        // Reaching the floor doesn't stop the fall: landed is called in each further frame until
        // its handler destroys the object.
        if (Transform.Position.Y <= floorHeight)
        {
            landed?.Invoke(SceneObject);
        }
    }
}

/// <summary>Spreads where it lands, lies there for a moment and fades away.</summary>
public sealed class Splat : Component
{
    private float alpha = 1;

    protected override void OnStart() => StartRoutine(Spread());

    private IEnumerator Spread()
    {
        Transform.LocalScale = new Vector3(0.2f);
        yield return Transform.ScaleTo(0.5f, 0.1f);
        yield return Wait.Seconds(2);
        yield return this.Tween(static splat => splat.alpha, static (splat, value) => splat.Show(value), 0, 2);
        SceneObject.Destroy();
    }

    private void Show(float share)
    {
        // Kept because the tween in Spread reads its starting value from here.
        alpha = share;
        foreach (Renderer part in SceneObject.GetAllInChildren<Renderer>())
        {
            part.Overrides.SetColor("_Color", Color.White.WithAlpha(share));
        }
    }
}
