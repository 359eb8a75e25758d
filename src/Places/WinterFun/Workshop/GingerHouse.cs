using System.Collections;
using quillory;

namespace Bravonauts.Places.WinterFun;

/// <summary>
/// The elves' house. Window and elf of the same number belong together. It is wrapped as a present: who pulls its bow
/// sees what goes on inside, until it wraps itself up again.
/// </summary>
internal sealed class GingerHouse : Component
{
    private const float SecondsToFall = 0.9f;
    private const float SecondsOfSurprise = 2.6f;
    private const float SecondsToWrap = 0.8f;
    private const float LidHop = 0.9f;

    public List<Window> windows = [];
    public List<SnapPeg> elfPegs = [];

    /// <summary>Turns about its foot.</summary>
    [Required] public Transform? front;
    [Required] public Transform? lid;

    private Vector3 lidPlace;

    public IReadOnlyList<Window> Windows => windows;

    public IReadOnlyList<SnapPeg> ElfPegs => elfPegs;

    /// <summary>Its front lies in the snow.</summary>
    public bool IsUnwrapped { get; private set; }

    public void Unwrap()
    {
        if (!IsUnwrapped)
        {
            StartRoutine(ShowInside());
        }
    }

    protected override void OnWake() => lidPlace = lid!.LocalPosition;

    private IEnumerator ShowInside()
    {
        IsUnwrapped = true;
        Transform.PlaySound("sfx_winter_bow");
        List<Elf> elves = [.. elfPegs.Select(static peg => peg.AttachedObject.OrNull()?.Get<Elf>()).OfType<Elf>()];
        yield return Turn(0, -90, SecondsToFall, Easing.Bounce.Out, elves);
        yield return Wait.Seconds(SecondsOfSurprise);
        yield return Turn(-90, 0, SecondsToWrap, Easing.Back.Out, elves);
        elves.ForEach(static elf => elf.WorkOn());
        IsUnwrapped = false;
    }

    private IEnumerator Turn(float from, float to, float seconds, Func<float, float> ease, List<Elf> elves)
    {
        bool isFalling = to != 0;
        bool isHalfway = false;
        for (float elapsed = 0; elapsed < seconds; elapsed += Time.Delta)
        {
            float share = elapsed / seconds;
            front!.LocalEulerAngles = new Vector3(from + (to - from) * ease(share), 0, 0);
            lid!.LocalPosition = lidPlace + LidHop * MathF.Sin(share * MathF.PI) * Vector3.UnitY;
            if (share > 0.3f && !isHalfway)
            {
                isHalfway = true;
                Transform.PlaySound("sfx_winter_walls_fall");
                if (isFalling)
                {
                    VisualEffects.Instance?.DoDustRingExplosion(front.Position - Vector3.UnitZ * 2, Vector3.UnitY, 10, 1.4f);
                    elves.ForEach(static elf => elf.BeCaught());
                }
            }

            yield return null;
        }

        front!.LocalEulerAngles = new Vector3(to, 0, 0);
        lid!.LocalPosition = lidPlace;
    }
}
