using System.Numerics;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Sets;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>Whatever calls the child to play stands in a soft light for a moment: the eye finds what the ear has heard.</summary>
public sealed class LightOnInvitations : Component
{
    /// <summary>All that invites has the same call. Only pipes and wires to be turned have their own.</summary>
    private static readonly string[] Calls = ["prompt_", "pipe_wobbles_", "wire_wobbles_"];

    private const float Seconds = 2.6f;
    private const float Strength = 0.5f;
    private const float Smallest = 1.8f;
    private const float Largest = 7;

    /// <summary>As wide as the thing, and so much more.</summary>
    private const float Spread = 2.6f;

    /// <summary>From the camera.</summary>
    private const float BeforeAll = 4;

    private Halo halo = null!;
    private float passed = Seconds;

    protected override void OnWake()
    {
        halo = new SceneObject("Light on what invites", Transform).Add<Halo>();
        halo.Enabled = false;
    }

    protected override void OnStart() => Stage.Get<SoundSystem>().Heard
        .Where(static sound => sound.Origin != null && IsCall(sound.Clip.Name))
        .Subscribe(sound => Shine(sound.Origin!))
        .AddTo(this);

    protected override void OnUpdate()
    {
        if (passed < Seconds)
        {
            passed += Time.Delta;
            halo.color = Calm.LampLight.WithAlpha(Strength * MathF.Sin(MathF.PI * Math.Clamp(passed / Seconds, 0, 1)));
            halo.Enabled = passed < Seconds;
        }
    }

    private static bool IsCall(string clip) => Array.Exists(Calls, call => clip.Contains(call, StringComparison.Ordinal));

    private void Shine(Transform toy)
    {
        if (toy.SceneObject.Get<UIRect>() != null)
        {
            ShineBehind(ScreenPlaces.Of(toy.SceneObject));
            return;
        }

        List<MeshRenderer> parts = toy.SceneObject.GetAllInChildren<MeshRenderer>();
        if (parts.Count == 0)
        {
            return;
        }

        Bounds bounds = parts[0].Bounds;
        parts.ForEach(part => bounds = bounds.Including(part.Bounds));
        halo.Transform.Position = bounds.Center;
        halo.size = Math.Clamp(MathF.Max(bounds.Size.X, bounds.Size.Y) * Spread, Smallest, Largest);
        passed = 0;
    }

    /// <summary>A button of the screen lies over all that the camera sees: the light comes out round it.</summary>
    private void ShineBehind(Rect button)
    {
        if (Stage.Get<Visibility>().Cameras.LastOrDefault(static camera => camera.target == null) is not { } eye)
        {
            return;
        }

        Vector3 center = eye.ScreenToWorld(new Vector3(button.Center, BeforeAll));
        Vector3 edge = eye.ScreenToWorld(new Vector3(button.Center + new Vector2(MathF.Max(button.Width, button.Height) / 2, 0), BeforeAll));
        halo.Transform.Position = center;
        halo.size = Vector3.Distance(center, edge) * 2 * Spread;
        passed = 0;
    }
}
