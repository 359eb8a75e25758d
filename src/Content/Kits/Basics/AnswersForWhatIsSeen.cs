using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.TapToys;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>
/// For the sky behind all that can be touched. It answers for whatever is seen there: a far tower hops, and what hears a finger only lower
/// down hears this one, too.
/// </summary>
public sealed class AnswersForWhatIsSeen : Component
{
    private const float Seconds = 0.6f;

    /// <summary>The star comes out a little before the thing.</summary>
    private const float Before = 0.5f;

    /// <summary>From the eye. Farther off the star would be tiny, and take on the colour of the haze.</summary>
    private const float Farthest = 16;
    private const float Solid = 0.5f;

    private static readonly Vector3 Squash = new(0.06f, -0.12f, 0.06f);

    private Tween? hop;
    private bool isTelling;

    protected override void OnStart() => Get<ITouchInputComponent>()!.OnPointerClick.Subscribe(Answer).AddTo(this);

    private void Answer(PointerData finger)
    {
        // What hears of the tap may hand it on to what is behind it, and that is the sky again.
        if (isTelling)
        {
            return;
        }

        Vector3 place = finger.Hit.Point;
        if (finger.PressCamera is { } eye)
        {
            Ray sight = eye.ScreenRay(finger.Position);
            float way = finger.Hit.Distance;
            if (FindSeen(eye, sight, out float distance) is { } thing)
            {
                Tell(thing, finger, new PointerHit(thing, sight.Origin + sight.Direction * distance, distance, finger.Hit.Caster));
                way = distance - Before;
            }

            place = sight.Origin + sight.Direction * MathF.Min(way, Farthest);
        }

        Particles.Stars.Spawn(place, Quaternion.Identity);
        Transform.PlaySound("sfx_star");
    }

    /// <summary>What fills the picture is a wall, a meadow or the sky itself.</summary>
    private SceneObject? FindSeen(Camera eye, Ray sight, out float nearest)
    {
        MeshRenderer? foremost = null;
        nearest = eye.far;
        foreach (MeshRenderer renderer in SceneObject.Scene!.FindAll<MeshRenderer>())
        {
            if (renderer is { IsSeen: true, SharedMaterial.Color.A: > Solid } && renderer.DistanceAlong(sight, nearest) is { } distance)
            {
                (foremost, nearest) = (renderer, distance);
            }
        }

        return foremost == null || Fills(ScreenPlaces.Of(foremost.Bounds, eye)) || Fills(ScreenPlaces.Of(foremost.SceneObject))
            ? null : foremost.SceneObject;

        bool Fills(Rect seen) => seen.Width >= Stage.Get<Screen>().Width;
    }

    private void Tell(SceneObject thing, PointerData finger, PointerHit hit)
    {
        SceneObject? hearer = thing.FindHandler(PointerEvent.Down) ?? thing.FindHandler(PointerEvent.Click);
        if (hearer == null)
        {
            Hop(thing);
        }
        else if (hearer.GetInChildren<Collider>() != null)
        {
            // Who can't be touched anywhere at the moment is left in peace.
            isTelling = true;
            hearer.Poke(finger, hit);
            isTelling = false;
        }
    }

    private void Hop(SceneObject thing)
    {
        hop?.Complete();
        hop = thing.Transform.Spring(Squash, Seconds);
    }
}
