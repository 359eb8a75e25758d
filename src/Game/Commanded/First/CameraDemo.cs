/*
 * Takes all its behaviour from FocusCamera and adds nothing itself.
 */
using Bravonauts.Commanded;

namespace quillory.prototyping;

public sealed class CameraDemo : FocusCamera;
