/*
 * Adds no members to Gaze, only a type in this namespace.
 */
using Bravonauts.Commanded;

namespace quillory.prototyping_V2;

public sealed class LookingController : Gaze;
