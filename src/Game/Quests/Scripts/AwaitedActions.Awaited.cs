// Steps that scripts may name already, though what they are about isn't there yet. Whoever builds that takes its steps out of here.

public sealed class SetSugarMachineSpotlightStatus(JXProtoAction data) : AwaitedAction(data);
