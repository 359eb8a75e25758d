/*
 * Tallies, for each figure name and the activity that owns it, how often a humanoid actor or a
 * puppet at rest turns its back to the main camera. Look takes one sample of the scene and adds to
 * the tallies; Faults reads them when it is enumerated. A tally becomes a fault from 16 samples
 * on, if more than three quarters of them show the back.
 */
using System.Runtime.CompilerServices;

namespace Bravonauts.Places.Tests;

/// <summary>As on a stage, who stands about shows his face, whatever he turns to meanwhile.</summary>
internal sealed class FacesToChild(Scene scene) : IEye
{
    /// <summary>
    /// Who comes into a new place begins at 0 and counts 1, 2, 3 on the next looks there, so he is
    /// judged from the fourth look on.
    /// </summary>
    private const int LooksUntilAtRest = 3;
    private const int Often = 16;
    private const float MostOfTime = 0.75f;

    /// <summary>They look at what is behind them: a band, a picture, the pipes, a villain.</summary>
    private static readonly string[] LookAtSomething =
        ["CacklorActivity", "ConcertBossBattleCrowdController", "ConcertBossBattleIntroActivity", "CycleActorsActivity",
            "JollopHeroesFightingCacklorActivity"];

    /// <summary>
    /// Weak keys let a figure's entry go with the figure, so watching keeps nobody alive.
    /// </summary>
    private readonly ConditionalWeakTable<Component, Rest> rests = [];
    private readonly Dictionary<string, (int All, int Back)> looks = [];

    public IEnumerable<string> Faults => looks.Where(static look => look.Value.All >= Often && look.Value.Back > MostOfTime * look.Value.All)
        .Select(static look => $"{look.Key} turns the back on the child");

    public void Look()
    {
        Camera eye = scene.Container.Require<Camera>("main");
        ICastingService? casting = scene.Container.Get<ICastingService>();
        foreach (Component figure in scene.FindAll<MonoActor>().Where(static actor => actor.Has(Traits.Humanoid)).Concat<Component>(scene.FindAll<Puppet>()))
        {
            Vector3 place = figure.Transform.Position;
            Rest rest = rests.GetOrCreateValue(figure);
            rest.Looks = Vector3.Distance(rest.Place, place) < 0.05f ? rest.Looks + 1 : 0;
            rest.Place = place;
            if (rest.Looks < LooksUntilAtRest || !eye.Sees(place))
            {
                continue;
            }

            string? keeper = figure is MonoActor actor ? casting?.GetActorOwner(actor)?.GetType().Name : null;
            // Who has no owner has a null keeper, which is not in the list, so he is judged too.
            if (!LookAtSomething.Contains(keeper))
            {
                string name = $"{figure.SceneObject.Name.Replace("(Clone)", "")} with {keeper}";
                (int all, int back) = looks.GetValueOrDefault(name);
                // Height is taken out, so a camera high above doesn't spoil the angle. Below -0.3
                // he is turned more than about 107 degrees away; a profile, near 0, is no fault.
                float face = Vector3.Dot(((eye.Transform.Position - place) with { Y = 0 }).Normalized(), figure.Transform.Forward);
                looks[name] = (all + 1, back + (face < -0.3f ? 1 : 0));
            }
        }
    }

    private sealed class Rest
    {
        public Vector3 Place;
        public int Looks;
    }
}
