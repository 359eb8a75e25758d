/*
 * Merges the clicks of several buttons into one stream without payload.
 */
using R3;

namespace Bravonauts.Menus;

internal static class ButtonStreams
{
    public static Observable<Unit> AnyClicked(this IEnumerable<Button> buttons) =>
        buttons.Select(button => button.Clicked).Merge().AsUnitObservable();
}
