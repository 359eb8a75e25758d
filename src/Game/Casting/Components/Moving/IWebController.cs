using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>The lines that a hero slings from its hands, one for each behaviour that asks for one.</summary>
public interface IWebController : IActorComponent
{
    /// <summary>
    /// Shows the line at once, lets it fly on subscription, and answers once when it has arrived. Ends without an answer when it is
    /// stopped.
    /// </summary>
    Observable<Unit> FireWeb(object source, Vector3 target, string hand);

    /// <summary>Its end goes on with the stream after it has arrived.</summary>
    Observable<Unit> FireWeb(object source, Vector3 target, Observable<Vector3> targetStream, string hand);

    /// <summary>Lets go of the hand. Answers once when the line is gone, and at once if there is none.</summary>
    Observable<Unit> ReleaseWeb(object source);

    /// <summary>Hides all lines.</summary>
    void Stop();
}
