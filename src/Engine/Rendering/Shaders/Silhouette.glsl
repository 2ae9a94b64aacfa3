// What stands behind something shows as a coloured shape with a bright edge.
uniform vec4 _Color;

#ifdef VERTEX
out vec3 world;
out vec3 normal;

void main()
{
    place(world, normal);
    gl_Position = toPicture(world);
}
#else
in vec3 world;
in vec3 normal;

void main()
{
    float edge = 1.0 - max(dot(normalize(normal), normalize(EYE - world)), 0.0);
    Result = vec4(_Color.rgb, _Color.a * (0.35 + 0.65 * edge * edge));
}
#endif
