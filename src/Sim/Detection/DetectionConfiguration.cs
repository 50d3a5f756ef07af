namespace Gorvash.Sim;

/// The cone of a detection query.
[FrameData(409)]
public partial record struct DetectionConfiguration
{
    public FP Angle;
    public FP Distance;
}
