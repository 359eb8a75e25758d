using System.Numerics;
using System.Runtime.CompilerServices;
using Bravonauts.Cameras;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.InView;

/// <summary>
/// Tells who has come to stand idle in a picture that stands still, too. To be asked once a second; it leaves no garbage while nobody moves.
/// </summary>
/// <param name="patience">How many looks long a close-up is only shown for a moment. Then it is a picture like any other.</param>
internal sealed class StandingStill(ICastingService castingService, Camera camera, ICameraTargetDirector? director, int patience = int.MaxValue)
{
    private const float ArrivalRadius = 0.1f;
    private const int MostStepsToFront = 5;
    private const float SameSpot = 0.02f;

    /// <summary>A picture that only sways a little stands still.</summary>
    private const float Sway = 0.15f;

    /// <summary>Until the camera is back from an intro or a close-up.</summary>
    private const int LooksOfPicture = 2;

    /// <summary>Looking for room takes long, and little changes in a moment.</summary>
    private const int LooksAfterVainSearch = 10;

    /// <summary>Whoever is gone must not be kept in memory.</summary>
    private readonly ConditionalWeakTable<IActor, Rest> rests = [];
    private readonly List<IActor> settled = [];
    private (Vector3 Eye, Vector3 Way, float Aspect) view;
    private int calmLooks;

    /// <summary>Everybody who has now been seen so often at the same place, and in the same picture.</summary>
    public List<IActor> Look(int looks)
    {
        settled.Clear();
        bool isCalm = IsPictureCalm();
        foreach (IActor actor in castingService.AllActors)
        {
            Rest rest = rests.GetOrCreateValue(actor);
            Vector3 place = actor.Place();
            rest.Looks = isCalm && actor.Has(Traits.Idle) && Vector3.Distance(rest.Place, place) < SameSpot ? rest.Looks + 1 : 0;
            rest.Place = place;
            rest.StaysFor = rest.Looks > 0 ? Math.Max(0, rest.StaysFor - 1) : 0;
            if (rest.Looks == looks)
            {
                settled.Add(actor);
            }
        }

        return settled;
    }

    public bool HasStood(IActor actor, int looks) => rests.TryGetValue(actor, out Rest? rest) && rest.Looks >= looks;

    /// <summary>Whether somebody has stood so long that he may look for another place, and didn't find out just now that there is none.</summary>
    public bool MayLeave(IActor actor, int looks) => rests.TryGetValue(actor, out Rest? rest) && rest.Looks >= looks && rest.StaysFor == 0;

    public void FoundNoRoom(IActor actor) => rests.GetOrCreateValue(actor).StaysFor = LooksAfterVainSearch;

    /// <summary>Sends somebody a few steps along, who then looks at the child again. If something stands there, nearer to the child.</summary>
    public void Send(IActor actor, Vector3 place, Component sender)
    {
        NavigationWorld ground = sender.Stage.Get<NavigationWorld>();
        for (int steps = 0; steps < MostStepsToFront && !ground.TryFindNearest(place, ArrivalRadius, out _); steps++)
        {
            place.Z -= 1;
        }

        // If he can't go now, it is his turn again a little later.
        rests.GetOrCreateValue(actor).Looks = 0;
        if (Vector3.Distance(place, actor.Place()) > ArrivalRadius && Can.GoTo.Run<IGoToBehaviour>(actor).Behaviour is { } walk)
        {
            actor.SuggestBehaviour(castingService, walk, (place, ArrivalRadius)).OrNothing()
                .SelectMany(_ => Can.TurnTo.SuggestMoveTo(castingService, actor, camera.Transform.Position))
                .Subscribe()
                .AddTo(sender);
        }
    }

    /// <summary>Nobody walks into a picture that is shown for a moment only: it would be outside the next one.</summary>
    private bool IsPictureCalm()
    {
        (Vector3 Eye, Vector3 Way, float Aspect) now = (camera.Transform.Position, camera.Transform.Forward, camera.Stage.Get<Screen>().Aspect);
        bool isStill = Vector3.Distance(now.Eye, view.Eye) < Sway && Vector3.Distance(now.Way, view.Way) < Sway / 10 && now.Aspect == view.Aspect;
        view = now;
        calmLooks = isStill ? calmLooks + 1 : 0;
        return calmLooks >= (director?.ActiveCameraTarget.Value is { Priority: > 0 } ? patience : LooksOfPicture);
    }

    private sealed class Rest
    {
        public Vector3 Place;
        public int Looks;
        public int StaysFor;
    }
}
