/*
 * Narrows a stream of booleans to one of its two values; repeated values all pass.
 */
using R3;

namespace quillory.reactiveExtensions;

public static class Utils
{
    public static Observable<bool> WhereTrue(this Observable<bool> stream) => stream.Where(static value => value);

    public static Observable<bool> WhereFalse(this Observable<bool> stream) => stream.Where(static value => !value);
}
