using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.InView;

/// <summary>Knows who has stood idle for a while in a picture that stands still, too. To be asked once a second.</summary>
internal sealed class StandingStill(ICastingService castingService, Camera camera, ICameraTargetDirector? director)
{
    private const float ArrivalRadius = 0.1f;
    private const int MostStepsToFront = 5;

    /// <summary>A picture that only sways a little stands still.</summary>
    private const float Still = 0.15f;

    /// <summary>Until the camera is back from an intro or a close-up.</summary>
    private const int LooksOfPicture = 2;

    private Dictionary<IActor, (Vector3 Place, int Looks)> known = [];
    private (Vector3 Eye, Vector3 Way) view;
    private int calmLooks;

    /// <param name="looks">How often each of them has been seen at the same place.</param>
    public List<IActor> Look(int looks)
    {
        Dictionary<IActor, (Vector3 Place, int Looks)> now = [];
        List<IActor> standing = [];
        bool isCalm = IsPictureCalm();
        foreach (IActor actor in castingService.AllActors.Where(static actor => actor.Has(Traits.Idle)))
        {
            Vector3 place = actor.Place();
            int seen = known.TryGetValue(actor, out var before) && Vector3.Distance(before.Place, place) < 0.02f ? before.Looks + 1 : 0;
            now[actor] = (place, seen);
            if (isCalm && seen >= looks)
            {
                standing.Add(actor);
            }
        }

        known = now;
        return standing;
    }

    /// <summary>Sends somebody a few steps along, who then looks at the child again. If something stands there, nearer to the child.</summary>
    public void Send(IActor actor, Vector3 place, Component sender)
    {
        NavigationWorld ground = sender.Stage.Get<NavigationWorld>();
        for (int steps = 0; steps < MostStepsToFront && !ground.TryFindNearest(place, ArrivalRadius, out _); steps++)
        {
            place.Z -= 1;
        }

        if (Can.GoTo.Run<IGoToBehaviour>(actor).Behaviour is { } walk)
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
        (Vector3 Eye, Vector3 Way) now = (camera.Transform.Position, camera.Transform.Forward);
        bool isStill = Vector3.Distance(now.Eye, view.Eye) < Still && Vector3.Distance(now.Way, view.Way) < Still / 10;
        view = now;
        calmLooks = isStill && director?.ActiveCameraTarget.Value is not { Priority: > 0 } ? calmLooks + 1 : 0;
        return calmLooks >= LooksOfPicture;
    }
}
